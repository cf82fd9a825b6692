import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { RowGeometry, RowMoves } from "./row-geometry";

/** The rows from `start` up to, but without, `end`. */
export type RowRange = Readonly<{ start: number; end: number }>;

/** In the pixels of the geometry. */
export type View = Readonly<{ top: number; height: number }>;

/** `gap` stands for the undrawn rows between this one and the drawn one above it. */
type DrawnRow = Readonly<{ index: number; row: TranscriptRow; gap: number }>;

/** `rest` stands for the undrawn rows after the last. */
export type DrawnRows = Readonly<{ items: readonly DrawnRow[]; rest: number }>;

export const NO_RANGE: RowRange = { start: 0, end: 0 };

/** The browser scrolls ahead of the page's script, and shows what is drawn beyond the view meanwhile. */
const LEAST_MARGIN_PX = 900;

/**
 * The rows to draw: all in view, those of `current` that are still near, and up to `growth` pixels more on each
 * side until the margin is filled. So the margin is paid for over several frames.
 */
export function rangeAround(geometry: RowGeometry, view: View, current: RowRange, growth: number): RowRange {
  if (geometry.rows().length === 0) return NO_RANGE;
  const within = (reach: number): RowRange => ({
    start: geometry.indexAt(view.top - reach),
    end: geometry.indexAt(view.top + view.height + reach) + 1,
  });
  const margin = Math.max(view.height, LEAST_MARGIN_PX);
  let { start, end } = within(0);
  const near = within(margin * 1.5);
  if (current.start < current.end && current.start <= end && current.end >= start) {
    start = Math.min(start, Math.max(current.start, near.start));
    end = Math.max(end, Math.min(current.end, near.end));
  }
  if (growth > 0) {
    const wanted = within(margin);
    start = Math.min(start, Math.max(wanted.start, geometry.indexAt(geometry.topOf(start) - growth)));
    end = Math.max(end, Math.min(wanted.end, geometry.indexAt(geometry.topOf(end) + growth) + 1));
  }
  return start === current.start && end === current.end ? current : { start, end };
}

/** The range from the first to the last of its rows that are left. */
export function moveRange({ start, end }: RowRange, moves: RowMoves): RowRange {
  const left = indexesOf({ start, end })
    .map(moves)
    .filter((index) => index >= 0);
  return left.length > 0 ? { start: Math.min(...left), end: Math.max(...left) + 1 } : NO_RANGE;
}

/** The range and the held rows in reading order. It is `previous` while nothing in it differs. */
export function drawRows(
  geometry: RowGeometry,
  range: RowRange,
  held: readonly number[],
  previous: DrawnRows,
): DrawnRows {
  const rows = geometry.rows();
  const items: DrawnRow[] = [];
  let next = 0;
  for (const index of [...new Set([...indexesOf(range), ...held])].sort((a, b) => a - b)) {
    const row = rows[index];
    if (!row) continue;
    items.push({ index, row, gap: spaceOf(geometry, next, index) });
    next = index + 1;
  }
  const rest = spaceOf(geometry, next, rows.length);
  const isSame =
    rest === previous.rest &&
    items.length === previous.items.length &&
    items.every(({ index, row, gap }, at) => {
      const old = previous.items[at];
      return old?.index === index && old.row === row && old.gap === gap;
    });
  return isSame ? previous : { items, rest };
}

function indexesOf({ start, end }: RowRange): number[] {
  return Array.from({ length: end - start }, (_, offset) => start + offset);
}

/** In the browser's own steps of 1/64 px, so that the noise of a long sum never counts as a change. */
function spaceOf(geometry: RowGeometry, start: number, end: number): number {
  return Math.round((geometry.topOf(end) - geometry.topOf(start)) * 64) / 64;
}
