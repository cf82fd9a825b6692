import { useCallback } from "react";
import { ArchiveIcon } from "@/renderer/design/foundation/icons/icons";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Says that so many chats were archived, and offers to take it back. */
export function useArchivedToast(): (count: number, undo: () => Promise<unknown>) => void {
  const offerUndo = useUndoToast();
  return useCallback(
    (count, run) =>
      offerUndo(
        { message: rendererCopy["threads.home.archived"]({ count }), icon: <ArchiveIcon size={16} /> },
        { action: "undo_archive", run, failure: rendererCopy["threads.home.update_failed.title"] },
      ),
    [offerUndo],
  );
}
