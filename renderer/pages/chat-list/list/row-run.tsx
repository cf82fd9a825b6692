import { createContext, memo, use, useLayoutEffect, useRef } from "react";
import type { SortableHandle } from "@/renderer/design/composites/layout/sortable-item";
import { useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import type { ChatListDensity } from "@/renderer/pages/chat-list/model/chat-list-row";
import styles from "./chat-list-items.module.css";
import { ChatListRowView } from "./chat-list-row-view";
import { topOf } from "./row-layout";
import type { RowWindow } from "./use-row-window";

export type DrawnRows = Pick<RowWindow, "layout" | "range" | "measure"> &
  Readonly<{
    /** Drawn however far they are from the view. */
    mounted: readonly string[];
    tabStopKey: string | undefined;
    density: ChatListDensity;
    currentUserId: string;
  }>;

export const DrawnRowsContext = createContext<DrawnRows | undefined>(undefined);

/** How many rows at each end of a run are drawn wherever the view is. */
export const RunEndsContext = createContext(0);

type Props = Readonly<{
  firstKey: string | undefined;
  length: number;
  /** Goes to the first row. */
  reorder?: SortableHandle;
}>;

/** Rows that follow each other in the list. It takes the room of all and draws those that are near the view. */
export function RowRun({ firstKey, length, reorder }: Props) {
  const { layout, range, mounted, tabStopKey, ...shared } = useChatListPart(DrawnRowsContext);
  const ends = use(RunEndsContext);
  const run = useRef<HTMLDivElement>(null);
  const start = layout.indexOf.get(firstKey ?? "") ?? layout.rows.length;
  const end = Math.min(start + length, layout.rows.length);

  const drawn = new Set<number>();
  const draw = (from: number, to: number) => {
    for (let index = Math.max(from, start); index < Math.min(to, end); index++) drawn.add(index);
  };
  draw(range.start, range.end);
  draw(start, start + ends);
  draw(end - ends, end);
  for (const key of mounted) {
    const index = layout.indexOf.get(key);
    if (index !== undefined) draw(index, index + 1);
  }
  const cells = [...drawn].flatMap((index) => {
    const [key, entry] = [layout.keys[index], layout.rows[index]];
    return key !== undefined && entry ? [{ key, entry, index }] : [];
  });

  useLayoutEffect(() => {
    if (run.current) putInOrder(run.current, layout.indexOf);
  });

  // React moves an element by taking it out, which ends its focus, its press and its animations. It gets the cells
  // in an order that never changes, and `putInOrder` does the moving.
  cells.sort((one, other) => (one.key < other.key ? -1 : 1));
  return (
    <div ref={run} className={styles.run} style={{ height: topOf(layout, end) - topOf(layout, start) }}>
      {cells.map(({ key, entry, index }) => (
        <div
          key={key}
          ref={shared.measure}
          className={styles.cell}
          style={{ top: topOf(layout, index) - topOf(layout, start) }}
          data-cell={key}
        >
          <Row
            entry={entry}
            density={shared.density}
            currentUserId={shared.currentUserId}
            tabbable={key === tabStopKey}
            reorder={index === start ? reorder : undefined}
          />
        </div>
      ))}
    </div>
  );
}

const Row = memo(ChatListRowView);

const placed = new WeakSet<Element>();

/** Screen readers go by the document's order. */
function putInOrder(run: HTMLElement, indexOf: ReadonlyMap<string, number>) {
  const placeOf = (cell: Element) => indexOf.get(cell.getAttribute("data-cell") ?? "") ?? 0;
  let next = run.firstElementChild;
  for (const cell of [...run.children].sort((one, other) => placeOf(one) - placeOf(other))) {
    // A new cell moves when its turn comes, rather than all others around it.
    while (next && next !== cell && !placed.has(next)) next = next.nextElementSibling;
    // The browser would scroll after the focus, so the others move around it.
    if (next === cell || cell.contains(run.ownerDocument.activeElement)) next = cell.nextElementSibling;
    else run.moveBefore(cell, next);
    placed.add(cell);
  }
}
