/*
 * Drives supervisePage with a played window and fake time, so that reload delays and the patience
 * with hanging pages can be measured to the millisecond. Ends come from page.end or from the
 * supervision itself, hangs from the window's "unresponsive" event. Log lines go to a list that
 * each test starts empty. Questions to the person are collected and answered by the name of a
 * button.
 */
import type { MessageBoxOptions } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { PlayedPage, PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { supervisePage, wasEndedByMain } from "./page-supervision";

const MINUTE_MS = 60_000;

let logged: LogEntry[];

beforeEach(() => {
  vi.useFakeTimers();
  logged = [];
  configureLogging({ minimumLevel: "debug", sinks: [{ write: (entry) => void logged.push(entry) }] });
});
afterEach(() => {
  vi.useRealTimers();
  // Logging is set up for the whole process, so the console has to be put back.
  configureLogging({ minimumLevel: "debug", sinks: [consoleSink] });
});

/** A supervised window, and the question that is open over it. */
function superviseWindow({ visible = true, asks = true, others = [] as PlayedPage[] } = {}) {
  const window = new PlayedWindow();
  if (visible) window.show();
  const page = window.webContents;
  const questions: { answer(button: string): Promise<void>; signal: AbortSignal | undefined }[] = [];
  const dialog = {
    showMessageBox: (_window: unknown, { buttons = [], signal }: MessageBoxOptions) =>
      new Promise<{ response: number; checkboxChecked: boolean }>((resolve) => {
        const respond = (response: number) => resolve({ response, checkboxChecked: false });
        // A question that is called off still settles, here with the first button. The caller has
        // to look at the signal or its own state, not at the answer alone.
        signal?.addEventListener("abort", () => respond(0));
        questions.push({
          signal,
          answer: async (button) => {
            respond(buttons.indexOf(button));
            // Moves no time, but lets the promises that wait for the answer run before the test
            // goes on.
            await vi.advanceTimersByTimeAsync(0);
          },
        });
      }),
  };
  supervisePage(window.asHost(), {
    page: "window",
    // The page itself is in the list, next to any others that may share its process.
    allPages: () => [page, ...others].map((each) => each.asHost()),
    ...(asks && { ask: { dialog: dialog as never, displayName: "Vesk" } }),
  });
  return { window, page, questions };
}

test("a page whose process ends comes back after 0, 5 and 30 s, and stays ended the fourth time", () => {
  const { page } = superviseWindow();
  const delays = [1, 2, 3].map((attempt) => {
    const ended = Date.now();
    page.end("crashed");
    // Jumps to the reload's timer wherever it lies, so the time that passed is the delay itself.
    vi.advanceTimersToNextTimer();
    expect(page.reloads).toBe(attempt);
    return Date.now() - ended;
  });
  expect(delays).toEqual([0, 5000, 30_000]);

  page.end("oom");
  // An hour is far beyond the longest delay. The fourth end within ten minutes has no delay left
  // and logs one error.
  vi.advanceTimersByTime(60 * MINUTE_MS);
  expect(page.reloads).toBe(3);
  expect(logged.filter(({ level }) => level === "error").map(({ metadata }) => metadata)).toEqual([
    { page: "window", reason: "oom" },
  ]);
});

test("only ends of the last ten minutes count, and a clean exit never does", () => {
  const { page } = superviseWindow();
  // With ends 4 minutes apart, each one finds at most those 4 and 8 minutes back. It is the third
  // at worst, and its 30 s delay fits into the 4 minutes.
  for (let ends = 1; ends <= 8; ends++) {
    page.end("crashed");
    vi.advanceTimersByTime(4 * MINUTE_MS);
    expect(page.reloads).toBe(ends);
  }
  page.end("clean-exit");
  vi.advanceTimersByTime(MINUTE_MS);
  expect(page.reloads).toBe(8);
});

test("a page that hangs while hidden is ended after 30 s and comes back", () => {
  const sharing = new PlayedPage();
  // Another process than the one that the played pages have by default, so this page doesn't end
  // along with the hanging one.
  const apart = Object.assign(new PlayedPage(), { process: 8 });
  const { window, page, questions } = superviseWindow({ visible: false, others: [sharing, apart] });
  window.emit("unresponsive");
  vi.advanceTimersByTime(29_999);
  expect(page.isRunning).toBe(true);
  // The first millisecond reaches the 30 s, the second leaves room for the reload, which has a
  // timer of its own.
  vi.advanceTimersByTime(2);
  expect(page.reloads).toBe(1);
  expect(questions).toHaveLength(0);

  const ended = [page, sharing, apart].map((each) => each.asHost());
  expect(ended.map(wasEndedByMain)).toEqual([true, true, false]);
  // Asking takes the mark away, so each end is reported once.
  expect(ended.map(wasEndedByMain)).toEqual([false, false, false]);
});

test("a page that hangs in sight is the person's choice: asked at once, and again 30 s after each Wait", async () => {
  const { window, page, questions } = superviseWindow();
  window.emit("unresponsive");
  // An open question holds everything back: no second one appears and the page isn't ended.
  vi.advanceTimersByTime(10 * MINUTE_MS);
  expect(questions).toHaveLength(1);
  await questions[0]?.answer("Wait");
  vi.advanceTimersByTime(29_999);
  expect(questions).toHaveLength(1);
  vi.advanceTimersByTime(1);
  expect(questions).toHaveLength(2);

  // What the person asked for comes at once, however often the page ended before.
  await questions[1]?.answer("Reload");
  expect(page.reloads).toBe(1);
  // The reload that the person chose doesn't count as an end, so all three delays are still there:
  // 1 + 3 = 4 reloads.
  for (const delay of [0, 5000, 30_000]) {
    page.end("crashed");
    vi.advanceTimersByTime(delay);
  }
  expect(page.reloads).toBe(4);
});

test("a question closes when the page responds again, and its answer no longer counts", async () => {
  const { window, page, questions } = superviseWindow();
  window.emit("unresponsive");
  window.emit("responsive");
  expect(questions[0]?.signal?.aborted).toBe(true);
  // Comes after the abort has already settled the question, so it must not end a page that works
  // again.
  await questions[0]?.answer("Reload");
  vi.advanceTimersByTime(MINUTE_MS);
  expect(page.isRunning).toBe(true);
  expect(questions).toHaveLength(1);

  window.emit("unresponsive");
  expect(questions).toHaveLength(2);
});

test("a page without a question is left alone in sight and ended once hidden", () => {
  const { window, page } = superviseWindow({ asks: false });
  window.emit("unresponsive");
  vi.advanceTimersByTime(5 * MINUTE_MS);
  expect(page.isRunning).toBe(true);
  // Hiding the window starts the 30 s, although the page has hung for 5 minutes by then.
  window.hide();
  vi.advanceTimersByTime(30_001);
  expect(page.reloads).toBe(1);
});
