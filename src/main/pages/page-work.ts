import { BrowserWindow, type WebContents } from "electron";
import { BEFORE_QUIT_EVENT, FINISH_EVENT } from "@/packages/desktop-contract/before-quit";
import { within } from "@/src/main/tasks/within";
import { isTrustedUrl } from "./trusted-addresses";

/** A page that takes nothing in for so long hangs. On a slow computer, a busy one may need some seconds. */
const HANG_MS = 10_000;
/** A write that takes even longer will never end. */
const LONGEST_SAVE_MS = 60_000;
/** What a page may need to say that it has nothing to do. */
const ANSWER_MS = 2000;

/** Answers false as soon as something that matters has failed. */
const announce = (event: string, join: "all" | "allSettled", until?: number) => `{
  const detail = { work: [], until: ${until} };
  dispatchEvent(new CustomEvent(${JSON.stringify(event)}, { detail }));
  Promise.${join}(detail.work).then(() => true, () => false);
}`;

/** An app's widget is drawn in a window too, but has nothing of the client's to save. */
export const clientWindows = (entry: string) =>
  BrowserWindow.getAllWindows().filter(({ webContents }) => isTrustedUrl(webContents.getURL(), entry));

/** Lets pages store what the person has just typed. A write that a page begins while it closes is often cut off. */
export async function savePageWork(windows: readonly BrowserWindow[]): Promise<void> {
  await Promise.all(windows.map(({ webContents }) => saveWorkOf(webContents)));
}

/**
 * Lets pages tell the service what the person has asked for, until that moment. Answers whether that went well, or nothing
 * if it still goes on. A page that is gone has nothing more to tell.
 */
export async function finishPageWork(
  windows: readonly BrowserWindow[],
  until: number,
): Promise<boolean | undefined> {
  const patienceMs = Math.max(until - Date.now(), ANSWER_MS);
  const finishes = windows.map(async ({ webContents: page }) => {
    if (page.isCrashed()) return true;
    // So that what still goes on at the end is only what would be lost.
    const finish = announce(FINISH_EVENT, "all", until - ANSWER_MS);
    const isDone = page.mainFrame.executeJavaScript(finish).catch(() => true);
    return within(patienceMs, isDone);
  });
  const answers = await Promise.all(finishes);
  if (answers.includes(false)) return false;
  return answers.includes(undefined) ? undefined : true;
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
  const isSaved = answers(announce(BEFORE_QUIT_EVENT, "allSettled"));
  for (let waited = 0; waited < LONGEST_SAVE_MS; waited += HANG_MS) {
    if (page.isDestroyed() || page.isCrashed()) return;
    const responds = answers("0");
    if (await within(HANG_MS, isSaved)) return;
    if (!(await Promise.race([responds, false]))) return;
  }
}
