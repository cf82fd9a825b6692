/*
 * Plays downloads by emitting the events of a session and its items, then checks whether they
 * count as being saved and what the person is told. The set of running downloads belongs to the
 * module and outlives a test, so one left unfinished would still be there in the next. Only the
 * last test leaves one.
 */
import { EventEmitter } from "node:events";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { PlayedPage } from "@/src/main/lifecycle/testing/play-window";
import { askWhereToSaveDownloads, finishDownloads, isSavingDownloads } from "./downloads";

const shown = vi.hoisted(() => [] as string[]);
// No window is found for a page, so each failure becomes a notification, whose title lands in
// `shown`.
vi.mock("electron", () => ({
  app: { getPath: () => "/Downloads" },
  BrowserWindow: { fromWebContents: () => null },
  Notification: class {
    constructor(readonly options: Readonly<{ title: string }>) {}
    show = () => void shown.push(this.options.title);
  },
}));

// Empties the array in place, because the mocked notification holds on to this very one.
beforeEach(() => void shown.splice(0));

/**
 * Attaches to the page once and returns a function that starts a download there with each call.
 */
function startPage() {
  const page = new PlayedPage();
  askWhereToSaveDownloads(page.asHost());
  return () => {
    const item = Object.assign(new EventEmitter(), {
      getFilename: () => "clip.mp4",
      getSavePath: () => "/Downloads/clip.mp4",
      setSaveDialogOptions() {},
      // Reports the end at once, as "cancelled". That takes the item out of the running ones
      // without telling of a second failure.
      cancel: () => void item.emit("done", {}, "cancelled"),
    });
    page.session.emit("will-download", {}, item, page);
    return item;
  };
}

test("a download that loses its network is given up, and the person hears of it once", () => {
  const item = startPage()();
  expect(isSavingDownloads()).toBe(true);
  item.emit("updated", {}, "progressing");
  expect(shown).toEqual([]);
  item.emit("updated", {}, "interrupted");
  expect([isSavingDownloads(), shown]).toEqual([false, ["Unable to save media"]]);
});

test("a quit waits for a download, and says of one that takes too long that it isn't saved", async () => {
  vi.useFakeTimers();
  // Brings the real clock back even when an expectation fails.
  onTestFinished(() => void vi.useRealTimers());
  const download = startPage();
  const { quit, settleForQuit, endRun } = playRun();
  finishDownloads(quit);

  const item = download();
  const hasSettled = vi.fn();
  const settled = settleForQuit().then(hasSettled);
  // One second short of the 15 that a quit waits for a download.
  await vi.advanceTimersByTimeAsync(14_000);
  expect(hasSettled).not.toHaveBeenCalled();
  item.emit("done", {}, "completed");
  await settled;
  endRun();
  expect(shown).toEqual([]);

  // A new item, so the second settling waits for it in full. It never ends and is still running
  // when the quit does.
  download();
  const late = settleForQuit();
  await vi.advanceTimersByTimeAsync(15_000);
  await late;
  endRun();
  expect(shown).toEqual(["Unable to save media"]);
});
