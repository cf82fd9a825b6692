import { powerMonitor } from "electron";
import type { WindowChrome } from "@/packages/desktop-contract/window";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { WindowStatus } from "@/src/main/icons/window-status";
import type { WindowCoverage } from "@/src/main/native/native-module";
import type { Appearance } from "./appearance";
import type { MainWindow } from "./main-window";

type Needs = Readonly<{
  mainWindow: Pick<MainWindow, "window" | "isShown" | "chrome">;
  windowStatus: Pick<WindowStatus, "inCall">;
  /** Absent where nothing tells how much of a window lies under others. */
  windowCoverage?: WindowCoverage;
  appearance: Appearance;
}>;

/** A window counts as seen while no more than this of it is covered. */
const MAX_COVERED_SHARE = 0.5;

/** The windows of the other pages have no controls of their own, and paint their whole area. */
const PLAIN_CHROME: WindowChrome = { insetTop: 0, translucent: false };

/** Tells pages about their window, and keeps how the person wants the client to look. */
export function registerWindowOperations(
  access: PageAccess,
  { mainWindow, windowStatus, windowCoverage, appearance }: Needs,
): void {
  const handle = createOperationRegistrar(access);

  handle("getWindowActivity", () => ({
    focused: mainWindow.window()?.isFocused() ?? false,
    uncovered: isUncovered(),
    idleSeconds: powerMonitor.getSystemIdleTime(),
    inCall: windowStatus.inCall(),
  }));
  handle("getWindowShown", () => mainWindow.isShown());
  handle("getWindowChrome", (request) => (access.isAuthorized(request) ? mainWindow.chrome() : PLAIN_CHROME));
  handle("hideFromCaptures", (hidden) => mainWindow.window()?.setContentProtection(hidden));
  handle("getAppearance", () => appearance.get());
  handle("setAppearance", (mode) => appearance.set(mode));

  function isUncovered(): boolean {
    const handle = mainWindow.window()?.getNativeWindowHandle();
    if (!windowCoverage || !handle) return false;
    return windowCoverage.windowCoveredFraction(handle) <= MAX_COVERED_SHARE;
  }
}
