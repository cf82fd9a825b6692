import { useCallback } from "react";
import { ArchiveIcon } from "@/renderer/design/foundation/icons/icons";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { doneToast } from "./change-toasts";

/** Leaves the chat if it is open. What it gives leads back, until the person has gone on. */
export type LeaveChat = (rowId: string) => Promise<() => void> | undefined;

type TellArchived = (
  rowIds: readonly string[],
  leave: LeaveChat,
  undo: () => Promise<unknown>,
  title?: string,
) => void;

/** Leaves chats that were archived, says so, and offers to take it back, with which the one that was open opens again. */
export function useArchivedToast(): TellArchived {
  const offerUndo = useUndoToast();
  return useCallback(
    (rowIds, leave, undo, detail) => {
      const left = rowIds.map((rowId) => leave(rowId));
      offerUndo(
        {
          ...doneToast(rendererCopy["threads.home.archived"]({ count: rowIds.length }), ArchiveIcon),
          detail,
        },
        {
          action: "undo_archive",
          run() {
            // A half-filled form may keep the person there, and then nobody has left.
            for (const leaving of left) void leaving?.then((comeBack) => comeBack());
            return undo();
          },
          failure: rendererCopy["threads.home.update_failed.title"],
        },
      );
    },
    [offerUndo],
  );
}
