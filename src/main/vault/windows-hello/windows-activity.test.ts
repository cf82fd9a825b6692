import { setImmediate as nextTurn } from "node:timers/promises";
import { app } from "electron";
import { expect, test, vi } from "vitest";
import { windowsActivity } from "./windows-activity";

test("the client is left when none of its windows takes the focus over", async () => {
  let foreground: number | undefined = process.pid;
  const activity = windowsActivity(() => foreground);
  const left = vi.fn();
  activity.onDeactivated(left);

  // From one window to another, nothing is in front for a moment.
  foreground = undefined;
  app.emit("browser-window-blur");
  foreground = process.pid;
  await nextTurn();
  expect(left).not.toHaveBeenCalled();

  app.emit("browser-window-blur");
  foreground = process.ppid;
  await nextTurn();
  expect(left).toHaveBeenCalledOnce();
  expect(activity.isActive()).toBe(false);
});
