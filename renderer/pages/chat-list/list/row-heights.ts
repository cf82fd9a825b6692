import {
  type ChatListDensity,
  type ChatListRow,
  chatListRowKey,
} from "@/renderer/pages/chat-list/model/chat-list-row";
import { ROW_METRICS } from "@/renderer/pages/chat-list/model/row-metrics";

/** The heights of the rows' cells in one density, gap included: as measured, and until then as expected. */
export type RowHeights = Readonly<{
  of(row: ChatListRow): number;
  /** Returns whether it is news. */
  note(row: ChatListRow, height: number): boolean;
}>;

const HEADING_PX = 36;
const HIT_PX = 80;

export function createRowHeights(density: ChatListDensity): RowHeights {
  const { height, gap } = ROW_METRICS[density];
  const guesses: Partial<Record<ChatListRow["kind"], number>> = {
    thread: height + gap,
    messages: height + gap,
    public: height + gap,
    hit: HIT_PX,
    messagesHit: HIT_PX,
  };
  // The first row of a kind speaks for the others, so that larger text doesn't make every row a surprise.
  const usual: typeof guesses = {};
  const unusual = new Map<string, number>();
  const of = (row: ChatListRow) =>
    unusual.get(chatListRowKey(row)) ?? usual[row.kind] ?? guesses[row.kind] ?? HEADING_PX;

  return {
    of,
    note(row, measured) {
      // A list that is hidden has no heights.
      if (measured === 0) return false;
      const expected = of(row);
      usual[row.kind] ??= measured;
      if (measured === usual[row.kind]) unusual.delete(chatListRowKey(row));
      else unusual.set(chatListRowKey(row), measured);
      return measured !== expected;
    },
  };
}
