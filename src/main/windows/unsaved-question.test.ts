/*
 * Runs the unsaved question against a mocked message box and an unsavedWork whose state each test
 * sets. The first test moves fake time past the wait for apps that save by themselves, the second
 * asks twice in a row.
 */
import type { BrowserWindow } from "electron";
import { expect, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { showMessage } from "./show-message";
import { createUnsavedQuestion } from "./unsaved-question";

const DISCARD = { response: 0, checkboxChecked: false };

// Response 1 is KEEP, so a question that no test answers otherwise ends in false.
vi.mock("./show-message", () => ({ showMessage: vi.fn(async () => ({ response: 1 })) }));

test.each([
  ["saves by itself in time", 1000, true],
  ["doesn't", 5000, false],
])("an app that %s", async (_what, savesAfterMs, mayEnd) => {
  vi.useFakeTimers();
  let isUnsaved = true;
  setTimeout(() => {
    isUnsaved = false;
  }, savesAfterMs);
  // For "page" nothing is half-filled, so ask waits before it looks at the apps.
  const isHalfFilled = (end?: string) => isUnsaved && end !== "page";
  const ask = createUnsavedQuestion({ ...playRun(), unsavedWork: { isHalfFilled, giveUp: () => {} } });
  expect(ask("page")).toBeUndefined();
  const asked = ask();
  // Past the 1500 ms wait: work saved at 1000 ms needs no message, work saved at 5000 ms does.
  await vi.advanceTimersByTimeAsync(2000);
  expect([await asked, vi.mocked(showMessage).mock.calls.length]).toEqual([mayEnd, mayEnd ? 0 : 1]);
});

test("whoever agreed as they closed the window is asked about what they type in an app's own window after that", async () => {
  let window: BrowserWindow | undefined = {} as BrowserWindow;
  const unsavedWork = { isHalfFilled: () => true, giveUp: () => {} };
  const ask = createUnsavedQuestion({ ...playRun(() => window), unsavedWork });
  vi.mocked(showMessage).mockResolvedValueOnce(DISCARD);
  expect(await ask()).toBe(true);
  // The first answer has cleared the shared promise, so this call asks anew instead of repeating
  // the earlier yes.
  window = undefined;
  expect(await ask()).toBe(false);
});
