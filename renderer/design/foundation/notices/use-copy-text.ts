import { createLogger } from "@/packages/log/logger";
import { useToast } from "./toast-provider";
import type { ToastRequest } from "./toast-request";

const log = createLogger("clipboard");

/**
 * Gives the function that copies a text, for some with its tables and links, and says in a toast how that went. It never rejects, and answers whether it did.
 * Without `done` the caller shows a success itself.
 */
export function useCopyText(
  done: ToastRequest | undefined,
  failure: string,
): (text: string, markup?: string) => Promise<boolean> {
  const toasts = useToast();
  return async (text, markup) => {
    try {
      const { clipboard } = navigator;
      if (markup) await clipboard.write([new ClipboardItem({ "text/plain": text, "text/html": markup })]);
      else await clipboard.writeText(text);
      if (done) toasts.show(done);
      return true;
    } catch (error) {
      log.warning("Could not copy a text", { error });
      toasts.show({ message: failure, failed: true });
      return false;
    }
  };
}
