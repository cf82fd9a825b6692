import { EventEmitter } from "node:events";
import type { BrowserWindow } from "electron";
import { expect, test } from "vitest";
import { createWindowHiding } from "./window-hiding";

function openWindow({ fullScreen }: { fullScreen: boolean }) {
  const window = Object.assign(new EventEmitter(), {
    shown: true,
    fullScreen,
    isFullScreen: () => window.fullScreen,
    hide: () => {
      window.shown = false;
    },
    /** macOS takes its time: the window reports the end of the way out. */
    setFullScreen: () => undefined,
    leaveFullScreen: () => {
      window.fullScreen = false;
      window.emit("leave-full-screen");
    },
  });
  return { window, hiding: createWindowHiding(window as unknown as BrowserWindow) };
}

test("a window hides at once, and one in full screen once it left that", () => {
  const plain = openWindow({ fullScreen: false });
  plain.hiding.hide();
  expect(plain.window.shown).toBe(false);

  const { window, hiding } = openWindow({ fullScreen: true });
  hiding.hide();
  expect(window.shown).toBe(true);
  window.leaveFullScreen();
  expect(window.shown).toBe(false);
});

test("a window that the person asked for again on its way out of full screen stays", () => {
  const { window, hiding } = openWindow({ fullScreen: true });
  hiding.hide();
  hiding.stay();
  window.leaveFullScreen();
  expect(window.shown).toBe(true);

  window.leaveFullScreen();
  expect(window.shown).toBe(true);
});
