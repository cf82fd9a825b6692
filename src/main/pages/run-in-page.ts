import type { WebContents } from "electron";
import { within } from "@/src/main/tasks/within";

/**
 * Runs a script in the page's document at once, even while that still loads. Whatever keeps it from answering in
 * time gives nothing.
 */
export async function runInPage(page: WebContents, script: string, timeoutMs: number): Promise<unknown> {
  try {
    return await within(timeoutMs, page.mainFrame.executeJavaScript(script));
  } catch {
    return undefined;
  }
}
