/*
 * Follows the browser's downloads from their start to the person's disk. The browser writes each
 * into a working folder under its `guid`; meanwhile the host may refuse it or set a path, and
 * otherwise a save dialog asks. Only when a path is settled and the file has arrived is it copied
 * there, and the working file is removed in the end.
 */
import { copyFile, rm } from "node:fs/promises";
import { join } from "node:path";
import { folderOf } from "./app-folders";
import type { DevtoolsSession } from "./devtools-connection";
import { dialog } from "./dialog";
import { DownloadItem } from "./download-item";
import { isAllowed } from "./host-event";
import { openPages } from "./open-pages";

/** Lets the host say where each download goes, and asks the person when it doesn't. */
export function followDownloads(browser: DevtoolsSession): void {
  const folder = join(folderOf("sessionData"), "Unfinished downloads");
  const arrivals = new Map<string, (hasArrived: boolean) => void>();

  browser.on("Browser.downloadWillBegin", async ({ frameId, guid, url, suggestedFilename }) => {
    const page = [...openPages.values()].find((candidate) => candidate.hasFrame(frameId));
    if (!page) return;
    // Registered before the host or the person is asked, since the file may arrive while the
    // dialog is still open. The promise then keeps the result until it is awaited.
    const arrival = new Promise<boolean>((resolve) => arrivals.set(guid, resolve));
    const item = new DownloadItem(url, suggestedFilename, () => {
      browser.tell("Browser.cancelDownload", { guid });
      item.end("cancelled");
    });
    const file = join(folder, guid);
    if (!isAllowed(page.session, "will-download", {}, item, page) || !(await choosePath(item))) item.cancel();
    else if (await arrival) item.end(await save(file, item.getSavePath()));
    // It could still be resumed, and so hasn't ended.
    else item.emit("updated", {}, "interrupted");
    await rm(file, { force: true });
  });
  browser.on("Browser.downloadProgress", ({ guid, state }) => {
    // Any state other than `inProgress` settles the arrival, and only `completed` counts as
    // arrived.
    if (state !== "inProgress") arrivals.get(guid)?.(state === "completed");
  });
  browser.tell("Browser.setDownloadBehavior", {
    behavior: "allowAndName",
    downloadPath: folder,
    eventsEnabled: true,
  });
}

async function choosePath(item: DownloadItem): Promise<boolean> {
  if (item.getSavePath()) return true;
  // The host's options are spread last, so a `defaultPath` of its own replaces the suggested name.
  const options = { defaultPath: item.getFilename(), ...item.getSaveDialogOptions() };
  const { canceled, filePath } = await dialog.showSaveDialog(options);
  item.setSavePath(filePath);
  return !canceled;
}

async function save(file: string, path: string) {
  try {
    await copyFile(file, path);
    return "completed";
  } catch {
    // As with a full or write-protected disk: the person gets no file.
    return "interrupted";
  }
}
