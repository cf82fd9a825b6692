/*
 * Checks how the wait for the focus ends: by activation, by its 500 ms running out or by an abort.
 * Each case starts the wait while inactive, triggers its event and runs the fake timers out.
 */
import { app } from "electron";
import { expect, onTestFinished, test, vi } from "vitest";
import { createMacActivity } from "./application-activity";

// Vitest hoists this call above the imports, so the factory has to import EventEmitter itself.
vi.mock("electron", async () => {
  const { EventEmitter } = await import("node:events");
  return { app: new EventEmitter() };
});

test.each<[string, happen: (revoke: () => void) => void, isBack: boolean]>([
  ["comes to the front", () => activate(), true],
  ["comes to the front too late", () => setTimeout(activate, 501), false],
  ["comes to the front for nothing", (revoke) => [revoke(), activate()], false],
])("an unlock whose client %s", async (_case, happen, isBack) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const revocation = new AbortController();
  isActive = false;
  const wait = createMacActivity(() => isActive).waitForUnlockFocus?.(revocation.signal);
  happen(() => revocation.abort());
  await vi.runAllTimersAsync();
  expect(await wait).toBe(isBack);
  expect(app.listenerCount("did-become-active")).toBe(0);
});

let isActive = false;

function activate(): void {
  isActive = true;
  app.emit("did-become-active");
}
