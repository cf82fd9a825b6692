import { BrowserWindow, ClipboardItem, clipboard, Menu, type WebContents } from "electron";
import { createLogger } from "@/packages/log/logger";
import { type ContextMenuHost, contextMenuItems } from "./context-menu-items";
import { askWhereToSaveDownloads } from "./downloads";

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

function copyLink({ title, url }: Readonly<{ title: string; url: string }>): void {
  const forms = { "text/plain": url, "electron application/bookmark": { title, url } };
  clipboard.write([new ClipboardItem(forms)]).catch((error) => log.error("Could not copy a link", { error }));
}
