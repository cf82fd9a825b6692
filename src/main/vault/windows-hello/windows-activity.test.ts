/*
 * Drives windowsActivity with a made-up foreground process and emitted blur events, and checks
 * when it reports that the client was left. This process's own id means the client is in front;
 * its parent's id plays another program.
 */
import { setImmediate as nextTurn } from "node:timers/promises";
import { app } from "electron";
import { expect, onTestFinished, test, vi } from "vitest";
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
  // The foreground is back before this turn ends, so a check made right at the blur would report
  // wrongly.
  await nextTurn();
  expect(left).not.toHaveBeenCalled();

  app.emit("browser-window-blur");
  foreground = process.ppid;
  await nextTurn();
  expect(left).toHaveBeenCalledOnce();
  expect(activity.isActive()).toBe(false);
});

test("the client is also left from a file dialog, of which no window tells", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  let foreground = process.pid;
  const left = vi.fn();
  windowsActivity(() => foreground).onDeactivated(left);
  app.emit("browser-window-blur");
  await vi.advanceTimersByTimeAsync(5000);
  expect(left).not.toHaveBeenCalled();
  // No further blur is emitted, so just the passing of time can reveal the change.
  foreground = process.ppid;
  await vi.advanceTimersByTimeAsync(5000);
  expect(left).toHaveBeenCalledOnce();
});
