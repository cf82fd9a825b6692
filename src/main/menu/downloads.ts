import { once } from "node:events";
import { basename, join } from "node:path";
import { app, BrowserWindow, type DownloadItem, Notification, type WebContents } from "electron";
import type { Quit } from "@/src/main/lifecycle/quit";
import { copy } from "@/src/main/localization/copy";
import { OWN_GROUP } from "@/src/main/notifications/notification-center";
import { within } from "@/src/main/tasks/within";
import { showMessage } from "@/src/main/windows/show-message";

/** They end with the process. */
const running = new Set<DownloadItem>();
/** Without those for which the person is still choosing a place. */
const unsaved = () => [...running].filter((item) => item.getSavePath());

/** How long a quit waits for each. */
const PATIENCE_MS = 15_000;

export const isSavingDownloads = () => unsaved().length > 0;

/** Every page of a web session hears of all its downloads, so each answers for its own. */
export function askWhereToSaveDownloads(page: WebContents): void {
  const { session } = page;
  const onDownload = (_event: Electron.Event, item: DownloadItem, downloadingPage: WebContents) => {
    if (downloadingPage !== page) return;
    item.setSaveDialogOptions({ defaultPath: join(app.getPath("downloads"), basename(item.getFilename())) });
    running.add(item);
    const fail = (state: string) => {
      if (state !== "interrupted") return;
      // One that could be resumed would otherwise stay as a part of a file, and its end never come.
      item.cancel();
      tellOfFailure(page.isDestroyed() ? null : BrowserWindow.fromWebContents(page));
    };
    item.on("updated", (_event, state) => fail(state));
    item.once("done", (_event, state) => {
      running.delete(item);
      fail(state);
    });
  };
  session.on("will-download", onDownload);
  page.once("destroyed", () => session.off("will-download", onDownload));
}

/** Lets a quit wait for what is almost saved, and say of the rest that it isn't. */
export function finishDownloads(quit: Pick<Quit, "onSettling" | "onEnd">): void {
  // A quit settles twice, and an installer that has started by then soon ends the client.
  const waitedFor = new WeakSet<DownloadItem>();
  quit.onSettling(async () => {
    const items = unsaved().filter((item) => !waitedFor.has(item));
    await within(PATIENCE_MS, Promise.all(items.map((item) => once(item, "done"))));
    for (const item of items) waitedFor.add(item);
  });
  quit.onEnd(() => {
    if (isSavingDownloads()) tellOfFailure();
  });
}

/** A Mac takes a notification away once nothing holds it any more. */
let told: Notification | undefined;

/** A message without a window would hold up the whole host, or the system's shutdown. */
function tellOfFailure(window?: BrowserWindow | null): void {
  const [title, detail] = [copy["download.failed.title"], copy["download.failed.detail"]];
  if (window?.isVisible()) void showMessage(window, { type: "error", message: title, detail });
  else {
    told = new Notification({ groupId: OWN_GROUP, title, body: detail, silent: true });
    told.show();
  }
}
