/*
 * Measures in fake time how long savePageWork and finishPageWork hold a quit for pages that are
 * slow, busy, hanging or crashed. Each page is a played window whose scripts settle after set
 * times.
 */
import type { BrowserWindow } from "electron";
import { expect, onTestFinished, test, vi } from "vitest";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { finishPageWork, savePageWork } from "./page-work";

/**
 * Far beyond the 100 s that the tests play, yet below 2^31 - 1 ms, above which a timer would fire
 * at once.
 */
const NEVER = 1e9;

// A hanging page is given up after one round of 10 s, since its probe has no answer. One that
// responds but never finishes gets six rounds, 60 s.
test.each([
  ["stores for long on a slow computer", { savesFor: 25_000 }, 25_000],
  ["is busy for a moment", { savesFor: 8000, isBusyFor: 7000 }, 8000],
  ["hangs", { savesFor: NEVER, isBusyFor: NEVER }, 10_000],
  ["never gets to the end of its work", { savesFor: NEVER }, 60_000],
  ["has crashed", { savesFor: NEVER, isBusyFor: NEVER, isCrashed: true }, 0],
])("a page that %s holds a quit no longer than it should", async (_, page, heldFor) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const start = Date.now();
  const held = savePageWork([windowWith(page)]).then(() => Date.now() - start);
  await vi.advanceTimersByTimeAsync(100_000);
  expect(await held).toBe(heldFor);
});

test.each([
  ["soon", { savesFor: 3000 }, 3000, true],
  ["too late", { savesFor: NEVER }, 15_000, undefined],
  ["never, since it has crashed", { savesFor: NEVER, isCrashed: true }, 0, true],
])(
  "a quit that waits for the service's answers knows whether all came: %s",
  async (_, page, heldFor, isDone) => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const start = Date.now();
    const windows = [windowWith({ savesFor: 100 }), windowWith(page)];
    const finished = finishPageWork(windows, start + 15_000).then((answer) => [answer, Date.now() - start]);
    await vi.advanceTimersByTimeAsync(100_000);
    // The first window always needs 100 ms, so even a crashed second page, which counts as done at
    // once, gives 100 and not 0.
    expect(await finished).toEqual([isDone, Math.max(heldFor, 100)]);
  },
);

type Page = Readonly<{ savesFor: number; isBusyFor?: number; isCrashed?: boolean }>;

function windowWith({ savesFor, isBusyFor = 0, isCrashed = false }: Page): BrowserWindow {
  const executeJavaScript = (script: string) =>
    new Promise((resolve) =>
      setTimeout(resolve, script.includes("dispatchEvent") ? savesFor : isBusyFor, true),
    );
  return new PlayedWindow({}, { mainFrame: { executeJavaScript }, isRunning: !isCrashed }).asHost();
}
