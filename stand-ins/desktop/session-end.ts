import { endByForce } from "./app-lifecycle";
import { hostEvent, isAllowed } from "./host-event";
import { openWindows } from "./open-windows";

/** How long Windows waits for a program that objects. */
const PATIENCE_MS = 5000;

/** Windows shuts down, restarts or logs the person off. Only windows hear of it, and the application never quits. */
export function endSession(): void {
  const details = () => ({ reasons: ["shutdown"] });
  const objecting = openWindows().filter((window) => !isAllowed(window, "query-session-end", details()));
  if (objecting.length > 0) {
    setTimeout(endByForce, PATIENCE_MS).unref();
    return;
  }
  for (const window of openWindows()) window.emit("session-end", hostEvent(details()));
  endByForce();
}
