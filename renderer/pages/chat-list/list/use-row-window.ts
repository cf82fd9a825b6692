import {
  type RefCallback,
  type RefObject,
  useEffect,
  useLayoutEffect,
  useMemo,
  useReducer,
  useRef,
  useState,
} from "react";
import { flushSync } from "react-dom";
import { type RowRange, rowsInView, type View } from "@/renderer/design/composites/layout/rows-in-view";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import type { ChatListDensity, ChatListRow } from "@/renderer/pages/chat-list/model/chat-list-row";
import { pointedKeyIn } from "./row-elements";
import { createRowHeights } from "./row-heights";
import { anchoredTop, endOf, layOutRows, NO_ROWS, type RowLayout, showsWhole, topOf } from "./row-layout";

type Options = Readonly<{
  scroller: RefObject<HTMLElement | null>;
  rows: readonly ChatListRow[];
  density: ChatListDensity;
  /** Every change of it returns the list to its top. */
  needle: string;
  /** After every scroll and every change of the rows. */
  onView(layout: RowLayout, inView: RowRange): void;
}>;

export type RowWindow = Readonly<{
  layout: RowLayout;
  /** The rows to draw. */
  range: RowRange;
  /** The ref of every cell. */
  measure: RefCallback<HTMLElement>;
  /** Scrolls no farther than it takes to show the row. */
  reveal(key: string): void;
  /** For `AroundCommit`: keeps what is in view in its place. */
  holdView(): (() => void) | undefined;
}>;

/** Drawn beyond each edge: the compositor scrolls on before the page hears of it. */
const OVERSCAN_PX = 200;
/** The scroller's fading edge, and the space below the last row. */
export const EDGE_PX = 24;

/**
 * Draws only what is near the view. The rows, the range and the scroll position that belong together reach the
 * document in one commit, so no frame shows one without the others and no row in view loses its element.
 */
export function useRowWindow({ scroller, rows, density, needle, onView }: Options): RowWindow {
  const heights = useMemo(() => createRowHeights(density), [density]);
  const [measurements, remeasure] = useReducer((count: number) => count + 1, 0);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const view = useRef<View>({ top: 0, height: 0 });
  const overscan = useRef(OVERSCAN_PX);
  const drawn = useRef({ layout: NO_ROWS, range: { start: 0, end: 0 }, needle, heights });

  // biome-ignore lint/correctness/useExhaustiveDependencies: a measurement changes what `heights` answers
  const layout = useMemo(
    () => layOutRows(rows, heights.of, drawn.current.layout),
    [rows, heights, measurements],
  );
  const isNew = layout !== drawn.current.layout || needle !== drawn.current.needle;
  const from = isNew && scroller.current ? scroller.current.scrollTop : view.current.top;
  const to = isNew ? topAfterChange() : from;
  const { start, end } = rowsInView(layout.tops, { ...view.current, top: to }, overscan.current);
  const range = useMemo(() => ({ start, end }), [start, end]);

  function topAfterChange(): number {
    if (!scroller.current || needle !== drawn.current.needle) return 0;
    const { height } = view.current;
    const top = anchoredTop(
      drawn.current.layout,
      layout,
      { top: from, height },
      pointedKeyIn(scroller.current),
    );
    return Math.min(top, Math.max(endOf(layout) + EDGE_PX - height, 0));
  }

  /** Returns whether other rows must be drawn. */
  const look = useStableCallback((): boolean => {
    if (!scroller.current) return false;
    const { layout, range } = drawn.current;
    view.current = { top: scroller.current.scrollTop, height: scroller.current.clientHeight };
    onView(layout, rowsInView(layout.tops, view.current));
    const wanted = rowsInView(layout.tops, view.current, overscan.current);
    return wanted.start !== range.start || wanted.end !== range.end;
  });

  const noteHeights = useStableCallback((cells: Iterable<Element>) => {
    const { layout, heights } = drawn.current;
    for (const cell of cells as Iterable<HTMLElement>) {
      const row = layout.rows[layout.indexOf.get(cell.dataset.cell ?? "") ?? -1];
      if (row && heights.note(row, cell.offsetHeight)) remeasure();
    }
  });

  const [measure] = useState(() => {
    const observer = new ResizeObserver((entries) => noteHeights(entries.map(({ target }) => target)));
    return (cell: HTMLElement | null) => {
      if (!cell) return;
      observer.observe(cell);
      return () => observer.unobserve(cell);
    };
  });

  useLayoutEffect(() => {
    const before = drawn.current;
    drawn.current = { layout, range, needle, heights };
    if (!isNew) return;
    if (look()) redraw();
    // New rows are measured before they show. Those that scrolling brings are left to the observer.
    const hasNewRows = layout.keys !== before.layout.keys || heights !== before.heights;
    if (hasNewRows) noteHeights(scroller.current?.querySelectorAll("[data-cell]") ?? []);
  });

  /** The row that was last shown to somebody, and where the list stood then. */
  const revealed = useRef<Readonly<{ key: string; top: number }>>(undefined);
  const reveal = useStableCallback((key: string) => {
    const element = scroller.current;
    const index = layout.indexOf.get(key);
    if (!element || index === undefined) return;
    const highest = topOf(layout, index + 1) + EDGE_PX - element.clientHeight;
    const lowest = topOf(layout, index) - EDGE_PX;
    element.scrollTop = Math.min(Math.max(element.scrollTop, highest), lowest);
    revealed.current = { key, top: element.scrollTop };
    if (look()) redraw();
  });

  useEffect(() => {
    const element = scroller.current;
    if (!element) return;
    const follow = () => {
      // A dragged scrollbar leaps a screen or more a frame, and never shows what lies beyond the edges.
      const leaps = Math.abs(element.scrollTop - view.current.top) > view.current.height;
      overscan.current = leaps ? 0 : OVERSCAN_PX;
      // At once, since the frame that this event belongs to would otherwise show a gap.
      if (look()) flushSync(redraw);
    };
    // What somebody goes to by a press is in view already, and what was shown before may lie anywhere by now.
    const forget = () => {
      revealed.current = undefined;
    };
    element.addEventListener("scroll", follow, { passive: true });
    element.addEventListener("pointerdown", forget);
    const stopWatching = watchSize(element, () => {
      const last = revealed.current;
      // The view is still the one from before the new size.
      const wasInView = last !== undefined && showsWhole(drawn.current.layout, last.key, view.current);
      if (look()) redraw();
      // What stands above the list takes its room when it has loaded. A row in view stays there, unless they scroll.
      if (wasInView && last.top === element.scrollTop) reveal(last.key);
    });
    return () => {
      element.removeEventListener("scroll", follow);
      element.removeEventListener("pointerdown", forget);
      stopWatching();
    };
  }, [scroller, look, reveal]);

  function holdView() {
    const element = scroller.current;
    if (!element || to === from) return undefined;
    // The person may have scrolled on since the render.
    const top = to === 0 ? 0 : to + element.scrollTop - from;
    // A list that got shorter has already been scrolled by the browser.
    return () => element.scrollBy({ top: top - element.scrollTop, behavior: "instant" });
  }

  return { layout, range, measure, reveal, holdView };
}
