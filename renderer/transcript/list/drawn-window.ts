import type { RowRange, View } from "@/renderer/design/composites/layout/rows-in-view";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { NewIndexOf, RowGeometry } from "./row-geometry";

/** `gap` stands for the undrawn rows between this one and the drawn one above it. */
type DrawnRow = Readonly<{ index: number; row: TranscriptRow; gap: number }>;

/** `rest` stands for the undrawn rows after the last. */
export type DrawnRows = Readonly<{ items: readonly DrawnRow[]; rest: number }>;

export const NO_RANGE: RowRange = { start: 0, end: 0 };

/** Which rows are in the document: a range around the view, and those that are held wherever they are. */
export type DrawnWindow = Observable<DrawnRows> &
  Readonly<{
    range(): RowRange;
    /** Tells it that the geometry's rows have changed places. */
    move(newIndexOf: NewIndexOf): void;
    draw(range: RowRange): void;
    /** Keeps the rows with these keys, while they are drawn, until the same reason names others. */
    hold(reason: "focus" | "selection", keys: readonly string[]): void;
    /** Keeps this drawn row. Returns the end of it. */
    holdRow(key: string): () => void;
  }>;

export function createDrawnWindow(geometry: RowGeometry): DrawnWindow {
  const drawn = createObservableValue<DrawnRows>({ items: [], rest: 0 });
  const holds = new Map<string | symbol, readonly string[]>();
  let range = NO_RANGE;
  /** The drawn rows' indexes by key, in reading order. */
  let indexes = new Map<string, number>();

  function heldIndexes(): number[] {
    return [...holds.values()].flatMap((keys) => keys.flatMap((key) => indexes.get(key) ?? []));
  }

  /** A text that keeps up word by word is cheaper than all that it has gained at once, when the reader comes back. */
  function streamingIndexes(): number[] {
    return [...indexes.values()].filter((index) => {
      const row = geometry.rows()[index];
      return row?.kind === "text" && row.isStreaming;
    });
  }

  return {
    getSnapshot: drawn.getSnapshot,
    subscribe: drawn.subscribe,
    range: () => range,
    move(newIndexOf) {
      range = moveRange(range, newIndexOf);
      const moved = [...indexes].map(([key, index]) => [key, newIndexOf(index)] as const);
      indexes = new Map(moved.filter(([, index]) => index >= 0));
    },
    draw(next) {
      range = next;
      const rows = drawRows(geometry, range, [...heldIndexes(), ...streamingIndexes()], drawn.getSnapshot());
      indexes = new Map(rows.items.map(({ row, index }) => [row.key, index]));
      drawn.set(rows);
    },
    hold(reason, keys) {
      holds.set(reason, keys);
    },
    holdRow(key) {
      const reason = Symbol(key);
      holds.set(reason, [key]);
      return () => void holds.delete(reason);
    },
  };
}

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
function moveRange({ start, end }: RowRange, newIndexOf: NewIndexOf): RowRange {
  const left = indexesOf({ start, end })
    .map(newIndexOf)
    .filter((index) => index >= 0);
  return left.length > 0 ? { start: Math.min(...left), end: Math.max(...left) + 1 } : NO_RANGE;
}

/** The range and the held rows in reading order. It is `previous` while nothing in it differs. */
function drawRows(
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
  const isSame = rest === previous.rest && areSameItems(items, previous.items, haveSameMembers);
  return isSame ? previous : { items, rest };
}

function indexesOf({ start, end }: RowRange): number[] {
  return Array.from({ length: end - start }, (_, offset) => start + offset);
}

/** In the browser's own steps of 1/64 px, so that the noise of a long sum never counts as a change. */
function spaceOf(geometry: RowGeometry, start: number, end: number): number {
  return Math.round((geometry.topOf(end) - geometry.topOf(start)) * 64) / 64;
}
