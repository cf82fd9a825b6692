import { firstIndexWhere } from "@/renderer/platform/first-index-where";

/** Of rows by index, without `end`. */
export type RowRange = Readonly<{ start: number; end: number }>;

/** The part of the rows that the scroller shows, in pixels from the top of the first. */
export type View = Readonly<{ top: number; height: number }>;

/** Where each row begins. There is one more than there are rows: the last is where they end. */
export type RowTops = Float64Array;

export function rowTopsOf(heights: readonly number[]): RowTops {
  const tops = new Float64Array(heights.length + 1);
  heights.forEach((height, index) => {
    tops[index + 1] = (tops[index] ?? 0) + height;
  });
  return tops;
}

/** The rows that reach into the view, or come within `margin` px of it. */
export function rowsInView(tops: RowTops, { top, height }: View, margin = 0): RowRange {
  const topOf = (index: number) => tops[index] ?? 0;
  const count = tops.length - 1;
  return {
    start: firstIndexWhere(count, (index) => topOf(index + 1) > top - margin),
    end: firstIndexWhere(count, (index) => topOf(index) >= top + height + margin),
  };
}
