/*
 * Connects the operations that pages can call to the capture panel, its shortcut and the main
 * window. The handlers are registered first, then the system is asked for the saved chord, and a
 * refusal leads to no more than a warning.
 */
import { createLogger } from "@/packages/log/logger";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { MainWindow } from "@/src/main/windows/main-window";
import type { Capture } from "./capture";
import type { CaptureShortcut } from "./capture-shortcut";

type Needs = Readonly<{
  capture: Capture;
  captureShortcut: CaptureShortcut;
  mainWindow: Pick<MainWindow, "showApplication">;
}>;

const log = createLogger("main");

/** Lets quick capture's page act on its panel, and the settings choose the shortcut. From now on that works. */
export function registerCaptureOperations(
  access: PageAccess,
  { capture, captureShortcut: shortcut, mainWindow }: Needs,
): void {
  const handle = createOperationRegistrar(access);

  handle("fitCapture", capture.fit);
  handle("hideCapture", capture.hide);
  handle("returnCapture", capture.comeBack);
  handle("showApplication", () => {
    // The panel lies over all other windows, so it is put away before the application shows.
    capture.hide();
    mainWindow.showApplication();
  });
  handle("getCaptureShortcut", shortcut.get);
  handle("setCaptureShortcut", shortcut.set);

  // A removed chord also counts as registered, so the warning is only for keys that were refused.
  if (!shortcut.register()) {
    log.warning("Quick capture's shortcut is taken by another app", {
      metadata: { shortcut: shortcut.get() ?? undefined },
    });
  }
}
