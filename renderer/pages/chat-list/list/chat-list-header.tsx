/*
 * Splits the top of the list into three runs: the fixed rows, the pins and the folders. Pins are
 * drawn through a sortable list that reports a new order to `reorderPins`, and everything from the
 * first folder heading on goes to `FolderSectionList`. Rows are handed on by key and length rather
 * than as data.
 */
import { memo, type RefObject, useCallback } from "react";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { SortableItem, type SortableSlot } from "@/renderer/design/composites/layout/sortable-item";
import { SortableList } from "@/renderer/design/composites/layout/sortable-list";
import { ChatListActionsContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import { type ChatListRow, chatListRowKey } from "@/renderer/pages/chat-list/model/chat-list-row";
import styles from "./chat-list-items.module.css";
import { FolderSectionList, folderHeadedBy } from "./folder-section-list";
import { RowRun } from "./row-run";

type Props = Readonly<{
  entries: readonly ChatListRow[];
  currentUserId: string;
  scroller: RefObject<HTMLElement | null>;
}>;

/** The pinned section and the folders: the part of the list that the person puts in order. */
export const ChatListHeader = memo(function ChatListHeader({ entries, currentUserId, scroller }: Props) {
  const { reorderPins } = useChatListPart(ChatListActionsContext).actions;
  const firstFolder = entries.findIndex((entry) => folderHeadedBy(entry) !== undefined);
  // Without a folder `findIndex` gives -1, and slicing to that would drop the last entry.
  const pinnedPart = firstFolder < 0 ? entries : entries.slice(0, firstFolder);
  // The heading and the main chat stand before the pins, and stay there.
  const firstPin = pinnedPart.findIndex((row) => row.kind === "thread" && row.thread.kind !== "main_agent");
  const pinRows = firstPin < 0 ? [] : pinnedPart.slice(firstPin).filter((row) => row.kind === "thread");
  // A map keeps the order of insertion, so its keys are the pins in the order shown.
  const pins = new Map(pinRows.map((row) => [row.thread.id, row]));
  // A heading, the main chat and three pins make five entries, so the fixed run starts at the
  // heading and is 5 - 3 = 2 long.
  const [first] = pinnedPart;

  return (
    <>
      {first && <RowRun firstKey={chatListRowKey(first)} length={pinnedPart.length - pins.size} />}
      {pins.size > 0 && (
        <SortableList ids={[...pins.keys()]} scroller={scroller} onReorder={(ids) => reorderPins?.(ids)}>
          {(ids) => (
            <ul className={styles.sortable}>
              {ids.map((id) => {
                // The ids come from the sortable list, so the type allows for one without a row,
                // whose title is then undefined.
                const row = pins.get(id);
                const title = row && threadDisplayTitle(row.thread, row.participants, currentUserId);
                return <Pin key={id} id={id} title={title} isMovable={reorderPins !== undefined} />;
              })}
            </ul>
          )}
        </SortableList>
      )}
      {firstFolder >= 0 && <FolderSectionList entries={entries.slice(firstFolder)} scroller={scroller} />}
    </>
  );
});

/**
 * Takes only plain values, so that `memo` can skip a pin when the entries are a new array but its
 * id, title and movability are the same.
 */
const Pin = memo(function Pin(item: Readonly<{ id: string; title?: string; isMovable: boolean }>) {
  // Stays the same function for as long as the id does, since a new one would be a changed child
  // for `SortableItem`.
  const draw = useCallback(
    ({ handle }: SortableSlot) => <RowRun firstKey={item.id} length={1} reorder={handle} />,
    [item.id],
  );
  return (
    <SortableItem {...item} className={styles.entry}>
      {draw}
    </SortableItem>
  );
});
