import { useCallback } from "react";
import { createLogger } from "@/packages/log/logger";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ArchiveIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { ToastRequest } from "@/renderer/design/foundation/notices/toast-request";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("commands");

/** Says that so many chats were archived, and offers to take it back until that has worked. */
export function useArchivedToast(): (count: number, undo: () => Promise<unknown>) => void {
  const toasts = useToast();
  const track = useTrackAction();
  return useCallback(
    (count, undo) => {
      const offer = (request: ToastRequest) =>
        toasts.show({
          ...request,
          action: {
            label: rendererCopy["common.action.undo"],
            onClick: track("undo_archive", () => void undo().catch(offerAgain)),
          },
        });
      const offerAgain = (error: unknown) => {
        if (isAbortError(error)) return;
        log.warning("Could not take back an archiving", { error });
        offer({ message: rendererCopy["threads.home.update_failed.title"], failed: true, stays: true });
      };
      offer({ message: rendererCopy["threads.home.archived"]({ count }), icon: <ArchiveIcon size={16} /> });
    },
    [toasts, track],
  );
}
