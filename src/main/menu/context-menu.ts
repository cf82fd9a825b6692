import { basename, join } from "node:path";
import {
  app,
  BrowserWindow,
  ClipboardItem,
  clipboard,
  type DownloadItem,
  dialog,
  Menu,
  type WebContents,
} from "electron";
import { createLogger } from "@/packages/log/logger";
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

/** Every page of a web session hears of all its downloads, so each answers for its own. */
function askWhereToSaveDownloads(page: WebContents): void {
  const { session } = page;
  const onDownload = (_event: Electron.Event, item: DownloadItem, downloadingPage: WebContents) => {
    if (downloadingPage !== page) return;
    item.setSaveDialogOptions({ defaultPath: join(app.getPath("downloads"), basename(item.getFilename())) });
    item.once("done", (_done, state) => {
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
