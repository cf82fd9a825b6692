import {
  type RowTops,
  rowsInView,
  rowTopsOf,
  type View,
} from "@/renderer/design/composites/layout/rows-in-view";
import { type ChatListRow, chatListRowKey } from "@/renderer/pages/chat-list/model/chat-list-row";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";

/** Where every row of the list stands, drawn or not. */
export type RowLayout = Readonly<{
  rows: readonly ChatListRow[];
  /** The same array for as long as the order stays. */
  keys: readonly string[];
  indexOf: ReadonlyMap<string, number>;
  tops: RowTops;
}>;

export const NO_ROWS: RowLayout = { rows: [], keys: [], indexOf: new Map(), tops: new Float64Array(1) };

/** How many rows around the view tell a row that moved from those that it passed. */
const WITNESSES = 8;

export function layOutRows(
  rows: readonly ChatListRow[],
  heightOf: (row: ChatListRow) => number,
  previous = NO_ROWS,
): RowLayout {
  const tops = rowTopsOf(rows.map(heightOf));
  const keys = rows.map(chatListRowKey);
  if (areSameItems(keys, previous.keys)) return { ...previous, rows, tops };
  return { rows, keys, indexOf: new Map(keys.map((key, index) => [key, index])), tops };
}

export const topOf = ({ tops }: RowLayout, index: number) => tops[index] ?? 0;

export const endOf = (layout: RowLayout) => topOf(layout, layout.rows.length);

/** Whether all of a row is in view. */
export function showsWhole(layout: RowLayout, key: string, { top, height }: View): boolean {
  const index = layout.indexOf.get(key);
  return index !== undefined && topOf(layout, index) >= top && topOf(layout, index + 1) <= top + height;
}

/**
 * Where the view must begin in `after` to show what it showed of `before`. It holds on to the row under the pointer,
 * or else the first one in view, but never to a row that has itself moved. At the very top it stays, so that a new
 * first row shows, and there it returns when nothing is left of what it showed.
 */
export function anchoredTop(before: RowLayout, after: RowLayout, view: View, pointedKey?: string): number {
  if (view.top < 1) return view.top;
  const { start, end } = rowsInView(before.tops, view);
  const first = Math.max(start - WITNESSES, 0);
  const survivors = before.keys.slice(first, end + WITNESSES).flatMap((key, offset) => {
    const to = after.indexOf.get(key);
    return to === undefined ? [] : [{ key, from: first + offset, to }];
  });
  const inView = survivors.filter(({ from }) => from >= start && from < end);
  const candidates = (inView.length > 0 ? inView : survivors).map((row) => ({
    ...row,
    passed: survivors.filter((other) => other.from < row.from !== other.to < row.to).length,
  }));
  const fewest = Math.min(...candidates.map(({ passed }) => passed));
  const anchor =
    candidates.find(({ key, passed }) => key === pointedKey && passed <= fewest + 1) ??
    candidates.find(({ passed }) => passed === fewest);
  return anchor ? Math.max(view.top + topOf(after, anchor.to) - topOf(before, anchor.from), 0) : 0;
}
