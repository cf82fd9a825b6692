import { once } from "node:events";
import { basename, join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import {
  app,
  BrowserWindow,
  ClipboardItem,
  clipboard,
  type DownloadItem,
  dialog,
  Menu,
  Notification,
  type WebContents,
} from "electron";
import { createLogger } from "@/packages/log/logger";
import type { Quit } from "@/src/main/lifecycle/quit";
import { copy } from "@/src/main/localization/copy";
import { type ContextMenuHost, contextMenuItems } from "./context-menu-items";

const log = createLogger("context-menu");

/**
 * Gives a page the right-click menu that the runtime leaves out. A page that draws its own menu cancels the
 * right-click, and the host never hears of it.
 */
export function attachContextMenu(
  page: WebContents,
  openLink?: ContextMenuHost["openLink"],
  allowsMedia = true,
): void {
  if (allowsMedia) askWhereToSaveDownloads(page);
  const host: ContextMenuHost = { platform: process.platform, openLink, copyLink };
  page.on("context-menu", (_event, target) => {
    const items = contextMenuItems(target, page, host, allowsMedia);
    if (items.length === 0) return;
    Menu.buildFromTemplate(items).popup({
      window: BrowserWindow.fromWebContents(page) ?? undefined,
      frame: target.frame ?? undefined,
    });
  });
}

/** They end with the process, and nobody then tells the person. */
const runningDownloads = new Set<DownloadItem>();
/** Without those for which the person is still choosing a place. */
const unsavedDownloads = () => [...runningDownloads].filter((item) => item.getSavePath());

/** How long a quit waits for them, which it does twice. */
const DOWNLOAD_MS = 15_000;

/** Lets a quit wait for what is almost saved, and say of the rest that it isn't. */
export function finishDownloads(quit: Pick<Quit, "onSettling" | "onEnd">): void {
  quit.onSettling(async () => {
    const ends = unsavedDownloads().map((item) => once(item, "done"));
    if (ends.length > 0) await Promise.race([Promise.all(ends), wait(DOWNLOAD_MS)]);
  });
  quit.onEnd(() => {
    if (unsavedDownloads().length === 0) return;
    // A message box would hold up the system's shutdown.
    new Notification({ title: copy["download.failed.title"], body: copy["download.failed.detail"] }).show();
  });
}

/** Every page of a web session hears of all its downloads, so each answers for its own. */
function askWhereToSaveDownloads(page: WebContents): void {
  const { session } = page;
  const onDownload = (_event: Electron.Event, item: DownloadItem, downloadingPage: WebContents) => {
    if (downloadingPage !== page) return;
    item.setSaveDialogOptions({ defaultPath: join(app.getPath("downloads"), basename(item.getFilename())) });
    runningDownloads.add(item);
    item.once("done", (_done, state) => {
      runningDownloads.delete(item);
      if (state !== "interrupted") return;
      dialog.showErrorBox(copy["download.failed.title"], copy["download.failed.detail"]);
    });
  };
  session.on("will-download", onDownload);
  page.once("destroyed", () => session.off("will-download", onDownload));
}

function copyLink({ title, url }: Readonly<{ title: string; url: string }>): void {
  const forms = { "text/plain": url, "electron application/bookmark": { title, url } };
  clipboard.write([new ClipboardItem(forms)]).catch((error) => log.error("Could not copy a link", { error }));
}
