import { useCallback } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ArchiveIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Says that so many chats were archived, and offers to take it back. */
export function useArchivedToast(): (count: number, undo: () => void) => void {
  const toasts = useToast();
  const track = useTrackAction();
  return useCallback(
    (count, undo) =>
      toasts.show({
        message: rendererCopy["threads.home.archived"]({ count }),
        icon: <ArchiveIcon size={16} />,
        action: { label: rendererCopy["common.action.undo"], onClick: track("undo_archive", undo) },
      }),
    [toasts, track],
  );
}
