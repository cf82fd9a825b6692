/*
 * Lists the folders so that they can be reordered, opened for editing or deleted. The folders come
 * from the caller and no copy is kept: a drag reports the new order to reorder, a confirmed
 * deletion goes to change, and the list follows when new folders are passed in. The only state is
 * the id of the folder whose deletion is being asked about. While a change is pending, rows can't
 * be moved and their buttons and the one for a new folder are disabled.
 */
import { useRef, useState } from "react";
import {
  DialogCloseButton,
  DialogFill,
  DialogFooter,
  DialogHeader,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { SortableItem } from "@/renderer/design/composites/layout/sortable-item";
import { SortableList } from "@/renderer/design/composites/layout/sortable-list";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { arrangeByIds } from "@/renderer/platform/account/arrange-by-ids";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ChatFolderRow } from "./chat-folder-row";
import styles from "./chat-folders.module.css";
import type { FoldersSession } from "./folders-session";
import { useChatFolderMutations } from "./use-chat-folder-mutations";

type Props = Readonly<{
  session: FoldersSession;
  /**
   * In the order to be shown, which is also the order that a drag starts from.
   */
  folders: readonly ChatFolder[];
  /** Without a folder, for a new one. */
  onEdit(folder?: ChatFolder): void;
}>;

/** The dialog's content for ordering and deleting folders. */
export function ChatFoldersManager({ session, folders, onEdit }: Props) {
  // One pending flag covers both kinds of change, so a deletion also holds up a reorder, and the
  // other way round.
  const { change, reorder, isPending } = useChatFolderMutations(session);
  // Shared by the scrolling element, the sortable list and the search for the next focus, so all
  // three must mean the same element. Its tabIndex of -1 lets code focus it without adding a stop
  // for the Tab key.
  const scroller = useRef<HTMLDivElement>(null);
  // After a deletion the button that the dialog was opened from is gone with its row, so the
  // dialog is told where the focus goes when it closes.
  const focusSuccessor = useFocusSuccessor(scroller);
  const [deletingId, setDeletingId] = useState<string>();
  // Looked up by id on each render, so when the folder leaves the list, by this deletion or
  // otherwise, this becomes undefined and the dialog closes by itself.
  const deleting = folders.find(({ id }) => id === deletingId);
  // Keeps the folder's name for the title while the dialog closes, when deleting is undefined
  // already. Before the first request there is none, and no dialog is rendered.
  const askedAbout = useLastDefined(deleting);

  // The rows follow the ids that the sortable list hands back, not the folders' own order, so that
  // they can move before the new order is saved. Any change that the confirm dialog reports clears
  // the id, which closes it.
  return (
    <>
      <DialogHeader title={rendererCopy["threads.folders.manage"]} />
      <DialogFill>
        <div
          ref={scroller}
          className={classNames(SCROLL_FADE_STYLES.vertical, styles.scroller)}
          tabIndex={-1}
        >
          {folders.length === 0 && <p className={styles.nothing}>{rendererCopy["threads.folders.empty"]}</p>}
          <SortableList ids={folders.map(({ id }) => id)} scroller={scroller} onReorder={reorder}>
            {(ids) => (
              <ul className={styles.folders}>
                {arrangeByIds(folders, ids).map((folder) => (
                  <SortableItem
                    key={folder.id}
                    id={folder.id}
                    title={folder.name}
                    className={styles.folder}
                    isMovable={!isPending}
                    byHandle
                  >
                    {({ handle }) => (
                      <ChatFolderRow
                        name={folder.name}
                        handle={handle}
                        disabled={isPending}
                        onEdit={() => onEdit(folder)}
                        onDelete={() => setDeletingId(folder.id)}
                      />
                    )}
                  </SortableItem>
                ))}
              </ul>
            )}
          </SortableList>
        </div>
      </DialogFill>
      <DialogFooter
        primary={
          <Button disabled={isPending} onClick={() => onEdit()}>
            {rendererCopy["threads.folders.new"]}
          </Button>
        }
      >
        <DialogCloseButton>{rendererCopy["common.action.done"]}</DialogCloseButton>
      </DialogFooter>
      {askedAbout && (
        <ConfirmDialog
          open={deleting !== undefined}
          onOpenChange={() => setDeletingId(undefined)}
          title={rendererCopy["threads.folders.delete_confirm.title"]({ folder: askedAbout.name })}
          description={rendererCopy["threads.folders.delete_confirm.message"]}
          confirmLabel={rendererCopy["threads.filters.menu.delete"]}
          onConfirm={() => change({ deleteFolder: askedAbout.id })}
          finalFocus={focusSuccessor}
        />
      )}
    </>
  );
}
