import type { WebContents } from "electron";

/**
 * Runs a script in the page's document at once, even while that still loads. Whatever keeps it from answering in
 * time gives false.
 */
export async function runInPage(page: WebContents, script: string, timeoutMs: number): Promise<unknown> {
  let timer: NodeJS.Timeout | undefined;
  const late = new Promise<false>((resolve) => {
    timer = setTimeout(resolve, timeoutMs, false);
  });
  try {
    return await Promise.race([page.mainFrame.executeJavaScript(script), late]);
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}
