import { createLogger } from "@/packages/log/logger";
import { useToast } from "./toast-provider";
import type { ToastRequest } from "./toast-request";

const log = createLogger("clipboard");

/** Gives the function that copies a text and says in a toast how that went. It never rejects. */
export function useCopyText(done: ToastRequest, failure: string): (text: string) => Promise<void> {
  const toasts = useToast();
  return async (text) => {
    try {
      await navigator.clipboard.writeText(text);
      toasts.show(done);
    } catch (error) {
      log.warning("Could not copy a text", { error });
      toasts.show({ message: failure, failed: true });
    }
  };
}
