import type { ChatListDensity, ChatListRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { ROW_METRICS } from "@/renderer/pages/chat-list/model/row-metrics";

/** The heights of the rows' cells in one density, gap included: as measured, and until then as expected. */
export type RowHeights = Readonly<{
  of(row: ChatListRow, key: string): number;
  /** Returns whether it is news. */
  note(row: ChatListRow, key: string, height: number): boolean;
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
  const of = ({ kind }: ChatListRow, key: string) =>
    unusual.get(key) ?? usual[kind] ?? guesses[kind] ?? HEADING_PX;

  return {
    of,
    note(row, key, measured) {
      // A list that is hidden has no heights.
      if (measured === 0) return false;
      const expected = of(row, key);
      usual[row.kind] ??= measured;
      if (measured === usual[row.kind]) unusual.delete(key);
      else unusual.set(key, measured);
      return measured !== expected;
    },
  };
}
