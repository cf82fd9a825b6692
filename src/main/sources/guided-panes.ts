import { type BrowserWindow, type Rectangle, screen } from "electron";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { openSettingsPane, type SettingsPane } from "@/src/main/media/open-settings-pane";
import type { NativePart } from "@/src/main/native/native-module";

/** Resolves when the person is done, so that what they allowed can be read. It never fails. */
export type OpenGuidedPane = (pane: SettingsPane) => Promise<void>;

type Needs = Readonly<{
  guide: NativePart<"permissionGuide"> | undefined;
  mainWindow(): BrowserWindow | undefined;
}>;

const log = createLogger("desktop");

/** Opens a page of the system's settings, with a card that leads the person through it where there is a guide. */
export function createGuidedPanes({ guide, mainWindow }: Needs): OpenGuidedPane {
  if (!guide) return openSettingsPane;
  return async (pane) => {
    try {
      const request = JSON.stringify({ pane, from: pressedPlace(mainWindow()) });
      const answer = answerSchema.parse(JSON.parse(await guide.permissionGuide(request)));
      if ("failed" in answer) {
        log.warning("The permission guide did not open", { metadata: { pane, reason: answer.failed } });
      } else {
        log.info("The permission guide finished", { metadata: { pane, outcome: answer.outcome } });
      }
    } catch (error) {
      log.warning("The permission guide failed", { metadata: { pane }, error });
    }
  };
}

const answerSchema = z.union([
  z.object({ failed: z.string() }),
  z.object({ outcome: z.literal("granted") }),
  z.object({
    outcome: z.literal("cancelled"),
    reason: z.enum(["back", "replaced", "settings-closed", "no-settings-window", "timeout"]),
  }),
]);

const PLACE = { width: 96, height: 32 };

/** Where the card comes from: around the pointer, as long as that is in the window. */
function pressedPlace(window: BrowserWindow | undefined): Rectangle | undefined {
  if (!window || window.isDestroyed() || !window.isVisible()) return undefined;
  const pointer = screen.getCursorScreenPoint();
  const { x, y, width, height } = window.getBounds();
  const isInside = pointer.x >= x && pointer.x < x + width && pointer.y >= y && pointer.y < y + height;
  if (!isInside) return undefined;
  return { x: pointer.x - PLACE.width / 2, y: pointer.y - PLACE.height / 2, ...PLACE };
}
