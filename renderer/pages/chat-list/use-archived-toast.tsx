import { useCallback } from "react";
import { ArchiveIcon } from "@/renderer/design/foundation/icons/icons";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { doneToast } from "./change-toasts";

type ShowArchived = (count: number, undo: () => Promise<unknown>, title?: string) => void;

/** Says that so many chats were archived, and offers to take it back. */
export function useArchivedToast(): ShowArchived {
  const offerUndo = useUndoToast();
  return useCallback(
    (count, run, detail) =>
      offerUndo(
        { ...doneToast(rendererCopy["threads.home.archived"]({ count }), ArchiveIcon), detail },
        { action: "undo_archive", run, failure: rendererCopy["threads.home.update_failed.title"] },
      ),
    [offerUndo],
  );
}
