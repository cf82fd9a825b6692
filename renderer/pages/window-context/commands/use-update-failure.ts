import { useCallback } from "react";
import { createLogger } from "@/packages/log/logger";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("commands");

/** For the `catch` of a command that changes chats: it has no control of its own at which to show a failure. */
export function useUpdateFailure(): (error: unknown) => void {
  const toasts = useToast();
  return useCallback(
    (error) => {
      if (isAbortError(error)) return;
      log.warning("Could not change a chat", { error });
      toasts.show({ message: rendererCopy["threads.home.update_failed.title"], failed: true });
    },
    [toasts],
  );
}
