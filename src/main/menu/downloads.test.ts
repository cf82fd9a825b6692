import { EventEmitter } from "node:events";
import { setTimeout as wait } from "node:timers/promises";
import { beforeEach, expect, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { PlayedPage } from "@/src/main/lifecycle/testing/play-window";
import { askWhereToSaveDownloads, finishDownloads, isSavingDownloads } from "./downloads";

const shown = vi.hoisted(() => [] as string[]);
vi.mock("electron", () => ({
  app: { getPath: () => "/Downloads" },
  BrowserWindow: { fromWebContents: () => null },
  Notification: class {
    constructor(readonly options: Readonly<{ title: string }>) {}
    show = () => void shown.push(this.options.title);
  },
}));
vi.mock("node:timers/promises", () => ({ setTimeout: vi.fn() }));

beforeEach(() => void shown.splice(0));

function startPage() {
  const page = new PlayedPage();
  askWhereToSaveDownloads(page.asHost());
  return () => {
    const item = Object.assign(new EventEmitter(), {
      getFilename: () => "clip.mp4",
      getSavePath: () => "/Downloads/clip.mp4",
      setSaveDialogOptions() {},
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
  const download = startPage();
  const { quit, settleForQuit, endRun } = playRun();
  finishDownloads(quit);

  const item = download();
  vi.mocked(wait).mockReturnValueOnce(new Promise(() => {}));
  const settled = settleForQuit();
  const isWaiting = Symbol("waiting");
  expect(await Promise.race([settled, new Promise((resolve) => setImmediate(resolve, isWaiting))])).toBe(
    isWaiting,
  );
  item.emit("done", {}, "completed");
  await settled;
  endRun();
  expect(shown).toEqual([]);

  download();
  vi.mocked(wait).mockResolvedValueOnce(undefined);
  await settleForQuit();
  endRun();
  expect(shown).toEqual(["Unable to save media"]);
});
