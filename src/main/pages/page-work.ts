import type { BrowserWindow } from "electron";
import { BEFORE_QUIT_EVENT } from "@/packages/desktop-contract/before-quit";

/** A page that hangs or has crashed never answers. */
const PATIENCE_MS = 2_000;

const ANNOUNCE_QUIT = `{
  const detail = [];
  dispatchEvent(new CustomEvent(${JSON.stringify(BEFORE_QUIT_EVENT)}, { detail }));
  Promise.allSettled(detail).then(() => {});
}`;

/** Lets pages store what the person has just typed. A write that a page begins while it closes is often cut off. */
export async function savePageWork(windows: readonly BrowserWindow[]): Promise<void> {
  let timer: NodeJS.Timeout | undefined;
  await Promise.race([
    Promise.allSettled(windows.map(({ webContents }) => webContents.executeJavaScript(ANNOUNCE_QUIT))),
    new Promise((resolve) => {
      timer = setTimeout(resolve, PATIENCE_MS);
    }),
  ]);
  clearTimeout(timer);
}
