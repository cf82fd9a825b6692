/*
 * Hands one activation at a time to the toast handler, whose stubs claim it by its arguments:
 * "routed" for the Windows side, "held" for this run's notifications. What neither claims must
 * show the application, and give back a reply that isn't blank.
 */
import { expect, test, vi } from "vitest";
import { handleToastActivation } from "./toast-activation";

type Activation = Readonly<{ type: string; arguments: string; reply?: string }>;

test.each<[activation: Activation, recovered: string[], shows: boolean]>([
  [{ type: "reply", arguments: "routed", reply: "See you" }, [], false],
  [{ type: "reply", arguments: "held", reply: "See you" }, [], false],
  [{ type: "reply", arguments: "tag=lost", reply: "See you" }, ["See you"], true],
  [{ type: "reply", arguments: "tag=lost", reply: " " }, [], true],
  [{ type: "click", arguments: "" }, [], true],
])("%o", (activation, recovered, shows) => {
  const recoverReply = vi.fn();
  const showApplication = vi.fn();
  // The stub calls the listener during registration, so the results can be checked right after.
  handleToastActivation({
    Notification: { isSupported: () => true, handleActivation: (listener) => listener(activation) },
    notifications: { holds: (toast) => toast.arguments === "held", recoverReply },
    windowsNotifications: { activate: (toast) => toast.arguments === "routed" },
    mainWindow: { showApplication },
  });
  expect(recoverReply.mock.calls.flat()).toEqual(recovered);
  expect(showApplication).toHaveBeenCalledTimes(shows ? 1 : 0);
});
