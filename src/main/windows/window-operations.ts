import { powerMonitor } from "electron";
import type { WindowChrome } from "@/packages/desktop-contract/window";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { Appearance } from "./appearance";
import type { MainWindow } from "./main-window";

type Needs = Readonly<{ mainWindow: Pick<MainWindow, "window" | "chrome">; appearance: Appearance }>;

/** The windows of the other pages have no controls of their own, and paint their whole area. */
const PLAIN_CHROME: WindowChrome = { insetTop: 0, translucent: false };

/** Tells pages about their window, and keeps how the person wants the client to look. */
export function registerWindowOperations(access: PageAccess, { mainWindow, appearance }: Needs): void {
  const handle = createOperationRegistrar(access);

  handle("getWindowActivity", () => ({
    focused: mainWindow.window()?.isFocused() ?? false,
    // Nothing here can tell how much of the window lies under others.
    uncovered: false,
    idleSeconds: powerMonitor.getSystemIdleTime(),
  }));
  handle("getWindowShown", () => mainWindow.window()?.isVisible() ?? false);
  handle("getWindowChrome", (request) => (access.isAuthorized(request) ? mainWindow.chrome() : PLAIN_CHROME));
  handle("getAppearance", () => appearance.get());
  handle("setAppearance", (mode) => appearance.set(mode));
}
