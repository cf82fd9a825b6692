/*
 * Plays a download on a page that has a context menu, together with a quit that settles while the
 * download is running. The download is a bare event emitter, the timer a mock whose end the test
 * sets, and the titles of notifications are collected in `shown`.
 */
import { EventEmitter } from "node:events";
import { setTimeout as wait } from "node:timers/promises";
import { expect, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { PlayedPage } from "@/src/main/lifecycle/testing/play-window";
import { attachContextMenu, finishDownloads } from "./context-menu";

const shown = vi.hoisted(() => [] as string[]);
vi.mock("electron", () => ({
  app: { getPath: () => "/Downloads" },
  Notification: class {
    constructor(readonly options: Readonly<{ title: string }>) {}
    show = () => void shown.push(this.options.title);
  },
}));
vi.mock("node:timers/promises", () => ({ setTimeout: vi.fn() }));

test("a quit waits for a download, and says of one that takes too long that it isn't saved", async () => {
  const page = new PlayedPage();
  attachContextMenu(page.asHost());
  const download = () => {
    // Carries a save path from the start, so it counts as a download whose place has been chosen.
    const item = Object.assign(new EventEmitter(), {
      getFilename: () => "clip.mp4",
      getSavePath: () => "/Downloads/clip.mp4",
      setSaveDialogOptions() {},
    });
    page.session.emit("will-download", {}, item, page);
    return item;
  };
  const { quit, settleForQuit, endRun } = playRun();
  finishDownloads(quit);

  const item = download();
  // A wait that never ends leaves the download's own end as the only thing that can let the quit
  // go on.
  vi.mocked(wait).mockReturnValueOnce(new Promise(() => {}));
  const settled = settleForQuit();
  const isWaiting = Symbol("waiting");
  // The immediate comes after promise callbacks that are already due, so the symbol wins only if
  // the quit is still held up.
  expect(await Promise.race([settled, new Promise((resolve) => setImmediate(resolve, isWaiting))])).toBe(
    isWaiting,
  );
  item.emit("done", {}, "completed");
  await settled;
  endRun();
  expect(shown).toEqual([]);

  download();
  // This time the wait is over at once, while the download never reports its end.
  vi.mocked(wait).mockResolvedValueOnce(undefined);
  await settleForQuit();
  endRun();
  expect(shown).toEqual(["Unable to save media"]);
});
