/*
 * Splits the rows into one section per folder and draws each section as a sortable block. A
 * section holds no rows, only its heading's key and a count, from which a `RowRun` finds and draws
 * them in the shared layout. While a folder is lifted, `WhileLifted` reports it upwards, and the
 * context then makes the runs draw 12 rows at both ends instead of 0.
 */
import { memo, type RefObject, useCallback, useLayoutEffect, useState } from "react";
import { SortableItem, type SortableSlot } from "@/renderer/design/composites/layout/sortable-item";
import { SortableList } from "@/renderer/design/composites/layout/sortable-list";
import { ChatListActionsContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import { type ChatListRow, chatListRowKey } from "@/renderer/pages/chat-list/model/chat-list-row";
import { folderIdOf } from "@/renderer/platform/settings/chat-list-layout";
import styles from "./chat-list-items.module.css";
import { RowRun, RunEndsContext } from "./row-run";

type Props = Readonly<{
  /** From the first folder's heading on. */
  entries: readonly ChatListRow[];
  scroller: RefObject<HTMLElement | null>;
}>;

type Section = { id: string; title: string; headingKey: string; length: number };

/** A drag shifts whole folders, and so brings rows into view whose places are far from it. */
const ENDS_WHILE_DRAGGING = 12;

/** The folders, each dragged by its heading with all its rows. */
export function FolderSectionList({ entries, scroller }: Props) {
  const { reorderFolders } = useChatListPart(ChatListActionsContext).actions;
  const [isDragging, setDragging] = useState(false);
  const sections = sectionsOf(entries);
  const isMovable = reorderFolders !== undefined;

  return (
    <RunEndsContext value={isDragging ? ENDS_WHILE_DRAGGING : 0}>
      <SortableList ids={[...sections.keys()]} scroller={scroller} onReorder={(ids) => reorderFolders?.(ids)}>
        {(ids) => (
          <ul className={styles.sortable}>
            {ids.map((id) => {
              const section = sections.get(id);
              // The spread passes strings and a number rather than the section object, which is
              // new at every render. So `memo` can skip a folder whose heading and length have
              // stayed the same.
              return section && <Folder key={id} {...section} isMovable={isMovable} onLift={setDragging} />;
            })}
          </ul>
        )}
      </SortableList>
    </RunEndsContext>
  );
}

export function folderHeadedBy(row: ChatListRow): string | undefined {
  return row.kind === "sectionLabel" ? folderIdOf(row.section) : undefined;
}

/**
 * A heading, two chats and another heading give lengths 3 and 1. Rows before the first folder's
 * heading belong to no section, and the map keeps the folders in the list's order.
 */
function sectionsOf(rows: readonly ChatListRow[]): ReadonlyMap<string, Section> {
  const sections = new Map<string, Section>();
  let section: Section | undefined;
  for (const row of rows) {
    const id = folderHeadedBy(row);
    if (id !== undefined && row.kind === "sectionLabel") {
      section = { id, title: row.title, headingKey: chatListRowKey(row), length: 0 };
      sections.set(id, section);
    }
    // Counts the heading too, because the run starts at it. The object is already in the map, so
    // the count grows there.
    if (section) section.length++;
  }
  return sections;
}

type FolderProps = Readonly<Section & { isMovable: boolean; onLift(isLifted: boolean): void }>;

const Folder = memo(function Folder({ headingKey, length, onLift, ...item }: FolderProps) {
  const draw = useCallback(
    ({ handle, isLifted }: SortableSlot) => (
      <>
        <RowRun firstKey={headingKey} length={length} reorder={handle} />
        {isLifted && <WhileLifted report={onLift} />}
      </>
    ),
    [headingKey, length, onLift],
  );
  return (
    <SortableItem {...item} byHandle className={styles.entry}>
      {draw}
    </SortableItem>
  );
});

/**
 * Mounted just as long as the folder is lifted, so mounting and cleanup mark the start and end of
 * the drag. The cleanup also runs if the folder vanishes in mid-drag, which keeps the list from
 * staying in its dragging state.
 */
function WhileLifted({ report }: Readonly<{ report(isLifted: boolean): void }>) {
  useLayoutEffect(() => {
    report(true);
    return () => report(false);
  }, [report]);
  return null;
}
