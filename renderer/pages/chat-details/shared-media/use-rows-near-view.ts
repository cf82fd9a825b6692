import { type RefObject, useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { rowsInView, rowTopsOf, type View } from "@/renderer/design/composites/layout/rows-in-view";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { isTile, type SharedMediaRow } from "./shared-media-view";

type Options = Readonly<{
  scroller: RefObject<HTMLElement | null>;
  /** Somewhere in the scroller, and as high as all rows. */
  list: RefObject<HTMLElement | null>;
  rows: readonly SharedMediaRow[];
  /** Drawn wherever it is. */
  heldKey: string | undefined;
  /**
   * The end of the rows is near. Called once for the same rows, and again when the person comes back to it. Absent while
   * nothing can come of it.
   */
  onEnd: (() => void) | undefined;
}>;

export type PlacedRow = Readonly<{ row: SharedMediaRow; top: number; height: number; column: number }>;

export const TILES_A_LINE = 3;
const ROW_PX = 52;
const MONTH_PX = 40;
/** Drawn beyond each edge: the compositor scrolls on before the page hears of it. */
const OVERSCAN_PX = 200;

const UNMEASURED = { top: 0, height: 0, width: 0 };

/** The rows to draw, and the height of all. */
export function useRowsNearView({ scroller, list, rows, heldKey, onEnd }: Options) {
  const [view, setView] = useState(UNMEASURED);
  const columns = rows[0] && isTile(rows[0]) ? TILES_A_LINE : 1;
  const tops = useMemo(() => {
    // Without a width, all tiles would stand in the view.
    const lines = view.width > 0 ? rows.filter((_, index) => index % columns === 0) : [];
    return rowTopsOf(lines.map((row) => heightOf(row, view.width)));
  }, [rows, columns, view.width]);
  const { start, end } = rowsInView(tops, view, OVERSCAN_PX);
  const reportedEnd = useRef<readonly SharedMediaRow[]>(undefined);

  /** Returns the view when other rows must be drawn for it. */
  const look = useStableCallback(() => {
    if (!scroller.current || !list.current) return undefined;
    const { scrollTop, clientHeight: height } = scroller.current;
    const { offsetTop, clientWidth: width } = list.current;
    const next = { top: scrollTop - offsetTop, height, width };
    if (width !== view.width) return next;
    reportEnd(next);
    const wanted = rowsInView(tops, next, OVERSCAN_PX);
    return wanted.start === start && wanted.end === end ? undefined : next;
  });

  function reportEnd({ top, height }: View) {
    const isInSight = rows.length > 0 && top + height > 0;
    if (endOf(tops) - top > 2 * height) reportedEnd.current = undefined;
    else if (onEnd && isInSight && reportedEnd.current !== rows) {
      reportedEnd.current = rows;
      onEnd();
    }
  }

  const awaitsEnd = onEnd !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: other rows may end elsewhere, and somebody hear of it now
  useLayoutEffect(() => {
    const next = look();
    if (next) setView(next);
  }, [look, tops, awaitsEnd]);

  useEffect(() => {
    const element = scroller.current;
    if (!element) return;
    const follow = () => {
      const next = look();
      // At once, since the frame that this belongs to would otherwise show a gap.
      if (next) flushSync(() => setView(next));
    };
    element.addEventListener("scroll", follow, { passive: true });
    const stops = [element, ...element.children].map((watched) => watchSize(watched, follow));
    return () => {
      element.removeEventListener("scroll", follow);
      for (const stop of stops) stop();
    };
  }, [scroller, look]);

  const indexes = new Set([rows.findIndex(({ key }) => key === heldKey)]);
  for (let index = start * columns; index < end * columns; index++) indexes.add(index);
  const drawn = [...indexes]
    .sort((one, other) => one - other)
    .flatMap((index): PlacedRow[] => {
      const row = rows[index];
      const top = tops[Math.floor(index / columns)] ?? 0;
      return row ? [{ row, top, height: heightOf(row, view.width), column: index % columns }] : [];
    });
  return { drawn, heightOfAll: endOf(tops) };
}

function heightOf(row: SharedMediaRow, width: number): number {
  if (isTile(row)) return width / TILES_A_LINE;
  return row.kind === "month" ? MONTH_PX : ROW_PX;
}

function endOf(tops: Float64Array): number {
  return tops.at(-1) ?? 0;
}
