import type { ListController } from "./list-controller";

export const SCROLL_KEYS: ReadonlySet<string> = new Set([
  "PageUp",
  "Home",
  "ArrowUp",
  "PageDown",
  "End",
  "ArrowDown",
  " ",
]);
const UP_KEYS: ReadonlySet<string> = new Set(["PageUp", "Home", "ArrowUp"]);

export function isVerticalTurn({ deltaX, deltaY, ctrlKey }: WheelEvent): boolean {
  return !ctrlKey && Math.abs(deltaY) > Math.abs(deltaX);
}

/**
 * Tells the list what the person means to do before the scroll position shows it, so that an answer that streams
 * never pulls against their first movement. Returns the end of it.
 */
export function watchHandScrolling(
  scroller: HTMLElement,
  list: ListController,
  onUp: () => void,
): () => void {
  const listening = new AbortController();
  const options = { signal: listening.signal, passive: true };
  let holdsScrollbar = false;

  function head(direction: "up" | "down") {
    if (direction === "down") return list.followIfAtEnd();
    // A chat that fits the view stays at its end, and no scrolling could take up following again.
    if (scroller.scrollTop > 0) list.unfollow();
    onUp();
  }

  function onWheel(event: WheelEvent) {
    if (!isVerticalTurn(event)) return;
    list.noteHandScroll();
    head(event.deltaY < 0 ? "up" : "down");
  }

  function onKeyDown(event: KeyboardEvent) {
    if (!SCROLL_KEYS.has(event.key)) return;
    const isOnScroller = event.target === scroller;
    if (isOnScroller) list.noteHandScroll();
    if (UP_KEYS.has(event.key)) head("up");
    else if (isOnScroller) head(event.key === " " && event.shiftKey ? "up" : "down");
    if (!isOnScroller || (event.key !== "Home" && event.key !== "End")) return;
    // The browser would glide through all the rows between, towards an end that is only estimated.
    event.preventDefault();
    if (event.key === "Home") list.goToStart();
    else list.goToEnd(false);
  }

  function onPointerDown(event: PointerEvent) {
    if (event.target !== scroller || event.button !== 0) return;
    holdsScrollbar = true;
    list.noteHandScroll();
    list.unfollow();
    list.surface.holdScrollbar();
  }

  function onRelease() {
    if (!holdsScrollbar) return;
    holdsScrollbar = false;
    list.surface.releaseScrollbar();
    list.followIfAtEnd();
  }

  scroller.addEventListener("scroll", list.update, options);
  scroller.addEventListener("wheel", onWheel, options);
  scroller.addEventListener("touchmove", list.noteHandScroll, options);
  scroller.addEventListener("keydown", onKeyDown, { signal: listening.signal });
  scroller.addEventListener("pointerdown", onPointerDown, options);
  // A release goes unheard when another window takes over meanwhile.
  scroller.addEventListener("pointermove", ({ buttons }) => buttons === 0 && onRelease(), options);
  scroller.ownerDocument.addEventListener("pointerup", onRelease, options);
  scroller.ownerDocument.addEventListener("pointercancel", onRelease, options);
  return () => listening.abort();
}
