import { app, BrowserWindow, powerMonitor, type WebContents } from "electron";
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

/** Tells each page whether somebody is at its window. */
export function tellWindowAttention(access: PageAccess, { mainWindow, windowStatus, sleep }: Needs): void {
  const known = new WeakMap<WebContents, string>();
  /** As the events have it, since a window may say otherwise at that moment. */
  let focused: BrowserWindow | undefined;
  let hasLeft = false;
  let nextCheck: NodeJS.Timeout | undefined;

  createOperationRegistrar(access)("getWindowAttention", ({ sender }) => {
    const attention = attentionOf(sender);
    known.set(sender, JSON.stringify(attention));
    checkAgain();
    return attention;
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

  function attentionOf(page: WebContents): WindowAttention {
    const window = BrowserWindow.fromWebContents(page);
    return {
      shown: window !== mainWindow.window() || mainWindow.isShown(),
      focused: window !== null && window === focused,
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
    for (const page of access.sessionPages()) {
      const attention = attentionOf(page);
      const text = JSON.stringify(attention);
      if (known.get(page) === text) continue;
      known.set(page, text);
      sendEvent(page, "onWindowAttentionChanged", attention);
    }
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
