import { createLogger } from "@/packages/log/logger";
import { useToast } from "./toast-provider";
import type { ToastRequest } from "./toast-request";

const log = createLogger("clipboard");

/**
 * Gives the function that copies a text, for some in the other `forms` that a selection has, and says in a toast how that went.
 * It never rejects, and answers whether it did. Without `done` the caller shows a success itself.
 */
export function useCopyText(
  done: ToastRequest | undefined,
  failure: string,
): (text: string, forms?: ClipboardForms) => Promise<boolean> {
  const toasts = useToast();
  return async (text, forms) => {
    try {
      if (!forms || !writeForms(forms)) await navigator.clipboard.writeText(text);
      if (done) toasts.show(done);
      return true;
    } catch (error) {
      log.warning("Could not copy a text", { error });
      toasts.show({ message: failure, failed: true });
      return false;
    }
  };
}

/** By their types, also such as only this program knows. */
export type ClipboardForms = Readonly<Record<string, string>>;

/** Only a copy event takes forms of one's own, and there is none without a selection. */
function writeForms(forms: ClipboardForms): boolean {
  let isWritten = false;
  const write = (event: ClipboardEvent) => {
    event.preventDefault();
    event.stopImmediatePropagation();
    for (const [type, content] of Object.entries(forms)) event.clipboardData?.setData(type, content);
    isWritten = true;
  };
  document.addEventListener("copy", write, { capture: true });
  document.execCommand("copy");
  document.removeEventListener("copy", write, { capture: true });
  return isWritten;
}
