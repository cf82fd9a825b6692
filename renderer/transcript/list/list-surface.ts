import { createRef, type RefObject } from "react";
import { dragAlong, type ScrollPosition } from "./drag-along";

/** The list's side of the document: all that it measures there and writes there. */
export type ListSurface = Readonly<{
  scrollerRef: RefObject<HTMLDivElement | null>;
  /**
   * Gives the scroller its length. Only `layOut` sizes it, so the browser never moves the scroll position for a row
   * that shrinks: whatever movement the list didn't make itself is the person's.
   */
  canvasRef: RefObject<HTMLDivElement | null>;
  /** In the canvas. It holds the head, the rows and the tail. */
  columnRef: RefObject<HTMLDivElement | null>;
  headRef: RefObject<HTMLDivElement | null>;
  tailRef: RefObject<HTMLDivElement | null>;
  /** Reports the sizes of the scroller, the head and the tail. Returns the end of it, as `watchRow` does. */
  watchFrame(): () => void;
  watchRow(element: HTMLElement, key: string): () => void;
  rowElement(key: string): HTMLElement | undefined;
  /** Nothing while the list doesn't show. */
  readView(): Readonly<{ scrollTop: number; height: number }> | undefined;
  readRow(key: string): number | undefined;
  readEnds(): Readonly<{ head: number; tail: number }>;
  /** Answers the scroll position that it took. */
  layOut(layout: Layout): number;
  /**
   * Chromium drops a move of the thumb whenever the length has changed since the last one, and every newly measured
   * row changes it. So while the bar is held the scroller keeps its length and position, and the column moves in it.
   */
  holdScrollbar(): void;
  releaseScrollbar(): void;
}>;

/** `lead` is the empty space above a chat that doesn't fill the view. */
type Layout = Readonly<{ length: number; lead: number; scrollTop: number; insetBottom: number }>;

export function createListSurface(onResize: () => void): ListSurface {
  const scrollerRef = createRef<HTMLDivElement>();
  const canvasRef = createRef<HTMLDivElement>();
  const columnRef = createRef<HTMLDivElement>();
  const headRef = createRef<HTMLDivElement>();
  const tailRef = createRef<HTMLDivElement>();
  const rowElements = new Map<string, HTMLElement>();
  const observer = new ResizeObserver(onResize);
  let layout: Layout = { length: 0, lead: 0, scrollTop: 0, insetBottom: 0 };
  /** Where the held scroll bar stands. */
  let bar: ScrollPosition | undefined;

  function readView() {
    const scroller = scrollerRef.current;
    if (!scroller?.clientHeight) return undefined;
    const { scrollTop, clientHeight: height } = scroller;
    const list = { top: layout.scrollTop, end: layout.length - height };
    layout = { ...layout, scrollTop: bar ? dragAlong(bar, scrollTop, list) : scrollTop };
    bar &&= { ...bar, top: scrollTop };
    return { scrollTop: layout.scrollTop, height };
  }

  function layOut(next: Layout): number {
    layout = next;
    const [scroller, canvas, column] = [scrollerRef.current, canvasRef.current, columnRef.current];
    if (!scroller || !canvas || !column) return 0;
    scroller.style.scrollPaddingBlockEnd = `${next.insetBottom}px`;
    column.style.insetBlockStart = `${next.lead + (bar ? bar.top - next.scrollTop : 0)}px`;
    if (bar) return next.scrollTop;

    canvas.style.blockSize = `${next.length}px`;
    // Chromium carries a running scroll animation along by the difference, so that it loses no distance.
    if (Math.abs(scroller.scrollTop - next.scrollTop) >= 0.5) scroller.scrollTop = next.scrollTop;
    return scroller.scrollTop;
  }

  return {
    scrollerRef,
    canvasRef,
    columnRef,
    headRef,
    tailRef,
    watchFrame() {
      const elements = [scrollerRef, headRef, tailRef].flatMap((ref) => ref.current ?? []);
      for (const element of elements) observer.observe(element, { box: "border-box" });
      return () => {
        for (const element of elements) observer.unobserve(element);
      };
    },
    watchRow(element, key) {
      observer.observe(element);
      rowElements.set(key, element);
      return () => {
        observer.unobserve(element);
        rowElements.delete(key);
      };
    },
    rowElement: (key) => rowElements.get(key),
    readView,
    readRow: (key) => rowElements.get(key)?.getBoundingClientRect().height,
    readEnds: () => ({ head: heightOf(headRef.current), tail: heightOf(tailRef.current) }),
    layOut,
    holdScrollbar() {
      const view = readView();
      if (view) bar ??= { top: view.scrollTop, end: layout.length - view.height };
    },
    releaseScrollbar() {
      readView();
      bar = undefined;
      layOut(layout);
    },
  };
}

function heightOf(element: Element | null): number {
  return element?.getBoundingClientRect().height ?? 0;
}
