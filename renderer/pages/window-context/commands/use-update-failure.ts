import { useCallback } from "react";
import { createLogger } from "@/packages/log/logger";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("commands");

/** For the `catch` of a command that changes chats: it has no control of its own at which to show a failure. */
export function useUpdateFailure(): (error: unknown) => void {
  const tellUnseen = useUnseenFailure();
  return useCallback(
    (error) => {
      if (!isAbortError(error)) log.warning("Could not change a chat", { error });
      tellUnseen({ message: rendererCopy["threads.home.update_failed.title"], hasNoPlace: true, error });
    },
    [tellUnseen],
  );
}
