import type { BrowserWindow, Rectangle, Screen } from "electron";
import * as z from "zod/mini";
import { readJsonFile } from "@/src/main/files/read-json-file";
import type { Quit } from "@/src/main/lifecycle/quit";
import { placeOnDisplay } from "./place-on-display";
import { createPlaceSaver } from "./place-saver";

export type WindowBounds = {
  /** The options that put a new window where the last one was. None when that place is gone. */
  place(): Partial<Rectangle>;
  track(window: BrowserWindow): void;
};

type Needs = Readonly<{
  file: string;
  screen: Pick<Screen, "getDisplayMatching">;
  quit: Pick<Quit, "onSaving">;
}>;

const savedPlaceSchema = z.object({
  x: z.int(),
  y: z.int(),
  width: z.int().check(z.positive()),
  height: z.int().check(z.positive()),
  /** The frame is then the one that the window goes back to. */
  maximized: z.optional(z.boolean()),
});

/** Remembers where the person left the main window, across windows and runs. */
export function createWindowBounds({ file, screen, quit }: Needs): WindowBounds {
  let current = readJsonFile(file, savedPlaceSchema);
  let settled = current;
  let window: BrowserWindow | undefined;
  let maximizesOnShow = false;

  const remember = () => {
    if (!window || maximizesOnShow) return;
    if (window.isDestroyed() || window.isFullScreen() || window.isMinimized()) return;
    current = window.isMaximized() ? { ...window.getNormalBounds(), maximized: true } : window.getBounds();
  };

  const saver = createPlaceSaver({
    file,
    quit,
    read() {
      remember();
      settled = current;
      return current;
    },
  });

  return {
    place() {
      if (!current) return {};
      const { x, y, width, height } = current;
      return placeOnDisplay({ x, y, width, height }, screen) ?? {};
    },

    track(opened) {
      window = opened;
      maximizesOnShow = current?.maximized === true;
      opened.once("show", () => {
        if (!maximizesOnShow) return;
        maximizesOnShow = false;
        opened.maximize();
      });
      remember();
      settled = current;

      const follow = () => {
        remember();
        saver.saveSoon();
      };
      opened.on("move", follow);
      opened.on("resize", follow);
      opened.on("enter-full-screen", () => {
        // macOS moves and resizes the window on its way there, before it reports full screen.
        current = settled;
        saver.save();
      });
      opened.on("close", saver.save);
    },
  };
}
