import { appEvents } from "./app-lifecycle";
import type { BrowserWindow } from "./browser-window";
import { hostEvent } from "./host-event";
import { openWindows } from "./open-windows";

let focused: BrowserWindow | undefined;

/** The window that the person writes in. There is none while another application is in front. */
export function focusedWindow(): BrowserWindow | undefined {
  return focused;
}

export function moveFocus(next: BrowserWindow | undefined): void {
  const previous = focused;
  if (next === previous) return;
  focused = next;
  if (previous) {
    previous.webContents.showFocus(false);
    previous.emit("blur");
    appEvents.emit("browser-window-blur", hostEvent({}), previous);
  }
  if (next) {
    next.flashFrame(false);
    next.webContents.showFocus(true);
    next.emit("focus");
    appEvents.emit("browser-window-focus", hostEvent({}), next);
  }
  if (!previous || !next) appEvents.emit(next ? "did-become-active" : "did-resign-active", hostEvent({}));
}

/** What the system does when the window in front goes away: the latest of the others gets the focus. */
export function passFocusOn(from: BrowserWindow): void {
  if (from !== focused) return;
  moveFocus(
    openWindows().findLast((window) => window !== from && window.isVisible() && window.isFocusable()),
  );
}
