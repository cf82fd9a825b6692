import { isDeepStrictEqual } from "node:util";
import { app, type BrowserWindow, powerMonitor } from "electron";
import { AWAY_SECONDS, type WindowAttention } from "@/packages/desktop-contract/window";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { sendEvent } from "@/src/main/bridge/send-event";
import type { WindowStatus } from "@/src/main/icons/window-status";
import type { Sleep } from "@/src/main/lifecycle/sleep";
import type { MainWindow } from "./main-window";

type Needs = Readonly<{
  mainWindow: Pick<MainWindow, "window" | "isShown" | "onShownChanged">;
  windowStatus: Pick<WindowStatus, "inCall">;
  sleep: Pick<Sleep, "onLockChanged">;
}>;

/** The system tells of nobody's first touch, nor of the end of a screen saver. */
const RETURN_CHECK_MS = 1000;
const LOCK_IDLE_SECONDS = 60;

/** Tells the application window's page whether somebody is at it. */
export function tellWindowAttention(access: PageAccess, { mainWindow, windowStatus, sleep }: Needs): void {
  /** What the page knows. */
  let told: WindowAttention | undefined;
  /** As the events have it, since a window may say otherwise at that moment. */
  let focused: BrowserWindow | undefined;
  let hasLeft = false;
  let nextCheck: NodeJS.Timeout | undefined;

  createOperationRegistrar(access)("getWindowAttention", () => {
    told = attention();
    checkAgain();
    return told;
  });
  mainWindow.onShownChanged(update);
  sleep.onLockChanged((isLocked) => {
    hasLeft = isLocked;
    update();
  });
  app.on("browser-window-focus", (_event, window) => {
    focused = window;
    update();
  });
  app.on("browser-window-blur", (_event, window) => {
    if (focused === window) focused = undefined;
    update();
  });

  function attention(): WindowAttention {
    return {
      shown: mainWindow.isShown(),
      focused: focused !== undefined && focused === mainWindow.window(),
      locked: isLocked(),
      untouched: isUntouched(),
    };
  }

  /** A client that starts behind a locked screen hears only of its end. */
  function isLocked(): boolean {
    return hasLeft || powerMonitor.getSystemIdleState(LOCK_IDLE_SECONDS) === "locked";
  }

  /** Whoever listens in a call is there without a touch. */
  function isUntouched(): boolean {
    return powerMonitor.getSystemIdleTime() >= AWAY_SECONDS && !windowStatus.inCall();
  }

  function update(): void {
    const now = attention();
    if (!isDeepStrictEqual(now, told))
      sendEvent(mainWindow.window()?.webContents, "onWindowAttentionChanged", now);
    told = now;
    checkAgain();
  }

  function checkAgain(): void {
    clearTimeout(nextCheck);
    if (hasLeft) return;
    const secondsLeft = focused ? AWAY_SECONDS - powerMonitor.getSystemIdleTime() : Infinity;
    if (isLocked() || secondsLeft <= 0) nextCheck = setTimeout(update, RETURN_CHECK_MS);
    else if (focused) nextCheck = setTimeout(update, secondsLeft * 1000);
  }
}
