import { appEvents } from "./app-lifecycle";
import type { BrowserWindow } from "./browser-window";
import { moveFocus } from "./window-focus";

/** How much of the client's windows another application's lie over. */
let coveredShare = 0;
appEvents.on("did-become-active", () => {
  coveredShare = 0;
});

export const coveredShareOf = (window: BrowserWindow | undefined) => (window?.isVisible() ? coveredShare : 1);

/** Another application comes to the front, where it may cover the client. */
export function leaveApplication(share = 0): void {
  moveFocus(undefined);
  coveredShare = share;
}
