import type { BrowserWindow } from "electron";
import { CAPTURE_KEYS_EVENT } from "@/packages/desktop-contract/capture-keys";
import { runInPage } from "@/src/main/pages/run-in-page";

/** A page that hangs or has crashed never answers. */
const PATIENCE_MS = 1_000;

/** Lets the page in front have the keys, as one that records a chord does. Resolves with whether it took them. */
export async function offerCaptureKeys(
  window: BrowserWindow | undefined,
  chord: string | null,
): Promise<boolean> {
  if (chord === null || !window?.isFocused()) return false;
  const event = `new CustomEvent("${CAPTURE_KEYS_EVENT}", { detail: ${JSON.stringify(chord)}, cancelable: true })`;
  return (await runInPage(window.webContents, `!dispatchEvent(${event})`, PATIENCE_MS)) === true;
}
