/*
 * Hides and shows the open windows as a group: hide() remembers those it hid, and show() brings
 * back just these.
 */
import type { App } from "electron";
import type { BrowserWindow } from "./browser-window";
import { openWindows } from "./open-windows";
import { focusedWindow, isApplicationActive, moveFocus } from "./window-focus";

let hidden: readonly BrowserWindow[] = [];

/** The application among others, as a Mac treats it: hidden, shown and in front as a whole. */
export const visibility = {
  hide() {
    const visible = openWindows().filter((window) => window.isVisible() && !window.look.staysWithoutClient);
    // With nothing visible the earlier list stays, so a second hide() doesn't make show() forget
    // its windows.
    if (visible.length === 0) return;
    hidden = visible;
    for (const window of visible) window.hide();
  },
  show() {
    // A window may have been destroyed while it was hidden.
    for (const window of hidden) if (!window.isDestroyed()) window.showInactive();
    hidden = [];
  },
  isHidden: () => hidden.length > 0,
  isActive: isApplicationActive,
  focus() {
    if (!focusedWindow())
      moveFocus(openWindows().findLast((window) => window.isVisible() && window.isFocusable()));
  },
  showAboutPanel: () => {},
} satisfies Partial<App>;
