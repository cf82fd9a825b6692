import { BrowserWindow, type WebContents } from "electron";
import { BEFORE_QUIT_EVENT } from "@/packages/desktop-contract/before-quit";
import { within } from "@/src/main/tasks/within";
import { isTrustedUrl } from "./trusted-addresses";

/** A page that takes nothing in for so long hangs. On a slow computer, a busy one may need some seconds. */
const HANG_MS = 10_000;
/** A write that takes even longer will never end. */
const LONGEST_SAVE_MS = 60_000;

const ANNOUNCE_QUIT = `{
  const detail = [];
  dispatchEvent(new CustomEvent(${JSON.stringify(BEFORE_QUIT_EVENT)}, { detail }));
  Promise.allSettled(detail).then(() => {});
}`;

/** An app's widget is drawn in a window too, but has nothing of the client's to save. */
export function saveClientPages(entry: string): Promise<void> {
  return savePageWork(
    BrowserWindow.getAllWindows().filter(({ webContents }) => isTrustedUrl(webContents.getURL(), entry)),
  );
}

/** Lets pages store what the person has just typed. A write that a page begins while it closes is often cut off. */
export async function savePageWork(windows: readonly BrowserWindow[]): Promise<void> {
  await Promise.all(windows.map(({ webContents }) => saveWorkOf(webContents)));
}

/** Waits as long as the page is at it: what it stores exists nowhere else yet. */
async function saveWorkOf(page: WebContents): Promise<void> {
  const answers = async (script: string) => {
    try {
      // The page's own function would wait for every picture that still loads.
      await page.mainFrame.executeJavaScript(script);
    } catch {
      // A page that fails or is gone has answered as well.
    }
    return true;
  };
  const isSaved = answers(ANNOUNCE_QUIT);
  for (let waited = 0; waited < LONGEST_SAVE_MS; waited += HANG_MS) {
    if (page.isDestroyed() || page.isCrashed()) return;
    const responds = answers("0");
    if (await within(HANG_MS, isSaved)) return;
    if (!(await Promise.race([responds, false]))) return;
  }
}
