import type { BrowserWindow } from "electron";
import { CAPTURE_KEYS_EVENT } from "@/packages/desktop-contract/capture-keys";

/** A page that hangs or has crashed never answers. */
const PATIENCE_MS = 1_000;

/** Lets the page in front have the keys, as one that records a chord does. Resolves with whether it took them. */
export async function offerCaptureKeys(window: BrowserWindow | undefined, chord: string): Promise<boolean> {
  if (!window?.isFocused()) return false;
  const event = `new CustomEvent("${CAPTURE_KEYS_EVENT}", { detail: ${JSON.stringify(chord)}, cancelable: true })`;
  const isTaken = window.webContents.executeJavaScript(`!dispatchEvent(${event})`).catch(() => false);
  let timer: NodeJS.Timeout | undefined;
  const isLate = new Promise<boolean>((resolve) => {
    timer = setTimeout(resolve, PATIENCE_MS, false);
  });
  const answer = await Promise.race([isTaken, isLate]);
  clearTimeout(timer);
  return answer;
}
