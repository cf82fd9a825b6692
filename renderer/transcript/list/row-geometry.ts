import { firstIndexWhere } from "@/renderer/platform/first-index-where";
import { sharedEnd, sharedStart } from "@/renderer/transcript/motion/shared-keys";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";

/** Where the rows stand under each other, in pixels from the first one's top. Undrawn rows are estimated. */
export type RowGeometry = Readonly<{
  rows(): readonly TranscriptRow[];
  /** Answers how the old rows moved, or nothing when every key is where it was. */
  setRows(rows: readonly TranscriptRow[]): NewIndexOf | undefined;
  measure(index: number, height: number): void;
  /** The last measured height of a row, also of one that has gone. */
  measured(key: string): number | undefined;
  heightOf(index: number): number;
  /** For the number of rows it is their whole height. */
  topOf(index: number): number;
  /** The row at that height, or the nearest one. */
  indexAt(y: number): number;
}>;

/** A row's new index by its old one: -1 when it has gone. */
export type NewIndexOf = (oldIndex: number) => number;

export function createRowGeometry(): RowGeometry {
  const measured = new Map<string, number>();
  let rows: readonly TranscriptRow[] = [];
  let heights = new Float64Array(0);
  let tops = new Float64Array(1);
  /** `tops` holds up to this index. A row that grows at the end costs nothing for those above it. */
  let summed = 0;

  function topOf(index: number): number {
    for (; summed < index; summed++) tops[summed + 1] = (tops[summed] ?? 0) + (heights[summed] ?? 0);
    return tops[index] ?? 0;
  }

  function setRows(next: readonly TranscriptRow[]): NewIndexOf | undefined {
    const old = rows;
    rows = next;
    const { start, oldEnd, newEnd } = changedSpan(old, next);
    if (start === oldEnd && start === newEnd) return undefined;

    const oldHeights = heights;
    heights = new Float64Array(next.length);
    heights.set(oldHeights.subarray(0, start));
    heights.set(oldHeights.subarray(oldEnd), newEnd);
    const changed = next.slice(start, newEnd);
    changed.forEach((row, offset) => {
      heights[start + offset] = measured.get(row.key) ?? estimateHeight(row);
    });
    tops = new Float64Array(next.length + 1);
    summed = 0;

    let offsets: Map<string, number> | undefined;
    return (oldIndex) => {
      if (oldIndex < start) return oldIndex;
      if (oldIndex >= oldEnd) return oldIndex + newEnd - oldEnd;
      offsets ??= new Map(changed.map((row, offset) => [row.key, offset]));
      const offset = offsets.get(old[oldIndex]?.key ?? "");
      return offset === undefined ? -1 : start + offset;
    };
  }

  return {
    rows: () => rows,
    setRows,
    measure(index, height) {
      const row = rows[index];
      if (!row) return;
      measured.set(row.key, height);
      if (heights[index] === height) return;
      heights[index] = height;
      summed = Math.min(summed, index);
    },
    measured: (key) => measured.get(key),
    heightOf: (index) => heights[index] ?? 0,
    topOf,
    indexAt: (y) => firstIndexWhere(rows.length - 1, (index) => topOf(index + 1) > y),
  };
}

/** What lies between the keys that both lists begin with and those that both end with. */
function changedSpan(old: readonly TranscriptRow[], next: readonly TranscriptRow[]) {
  const start = sharedStart(old, next);
  const end = sharedEnd(old, next, start);
  return { start, oldEnd: old.length - end, newEnd: next.length - end };
}

const ROW_PX = 72;
const LINE_PX = 22;
const LINE_LENGTH = 80;

/** Long texts count for more, or opening a chat would draw ten answers where one fills the view. */
function estimateHeight(row: TranscriptRow): number {
  if (row.kind !== "text" || row.pasted) return ROW_PX;
  return ROW_PX + Math.floor(row.text.length / LINE_LENGTH) * LINE_PX;
}
