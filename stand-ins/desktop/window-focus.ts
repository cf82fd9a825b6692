import { appEvents } from "./app-lifecycle";
import type { BrowserWindow } from "./browser-window";
import { hostEvent } from "./host-event";
import { openWindows } from "./open-windows";

let focused: BrowserWindow | undefined;
let isActive = false;
/** Who had the focus before each window that floats over all others. Nobody's, while another application had it. */
const focusTakenFrom = new WeakMap<BrowserWindow, BrowserWindow | undefined>();

/** The window that the person writes in. There is none while another application is in front. */
export function focusedWindow(): BrowserWindow | undefined {
  return focused;
}

export function isApplicationActive(): boolean {
  return isActive;
}

export function moveFocus(next: BrowserWindow | undefined, staysActive = false): void {
  const previous = focused;
  if (next === previous) return;
  focused = next;
  const wasActive = isActive;
  // A Mac's panel takes the keyboard, and the application behind it stays the active one.
  isActive = next ? wasActive || next.look.type !== "panel" : staysActive && wasActive;
  if (next?.isAlwaysOnTop()) focusTakenFrom.set(next, previous);
  if (previous) {
    previous.webContents.showFocus(false);
    previous.emit("blur");
    appEvents.emit("browser-window-blur", hostEvent({}), previous);
  }
  if (next) {
    next.webContents.showFocus(true);
    next.emit("focus");
    appEvents.emit("browser-window-focus", hostEvent({}), next);
  }
  if (isActive !== wasActive)
    appEvents.emit(isActive ? "did-become-active" : "did-resign-active", hostEvent({}));
}

/**
 * A dialog has the keyboard until it is closed. The client stays the active application under one of its own. Answers
 * what gives the focus back.
 */
export function lendFocus(staysActive: boolean): () => void {
  const lender = focused;
  moveFocus(undefined, staysActive);
  return () => {
    if (lender && !lender.isDestroyed() && !focused) lender.focus();
  };
}

/** What the system does when the window in front goes away: a floating one gives back the focus that it took. */
export function passFocusOn(from: BrowserWindow): void {
  if (from !== focused) return;
  const others = openWindows().filter(
    (window) => window !== from && window.isVisible() && window.isFocusable(),
  );
  moveFocus(
    from.isAlwaysOnTop() ? others.find((window) => window === focusTakenFrom.get(from)) : others.at(-1),
  );
}
