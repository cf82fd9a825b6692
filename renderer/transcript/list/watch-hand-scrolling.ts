import { isComposing } from "@/renderer/platform/localization/is-composing";
import type { ListController } from "./list-controller";
import { MESSAGE } from "./use-message-focus";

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
    const { key, target } = event;
    if (!SCROLL_KEYS.has(key) || isComposing(event)) return;
    const isUp = UP_KEYS.has(key) || (key === " " && event.shiftKey);
    const isOnScroller = target === scroller;
    const isOnMessage = target instanceof Element && target.matches(MESSAGE);
    const isToEdge = key === "Home" || key === "End";
    // With another key held they may be a command's.
    const isAlone = !event.ctrlKey && !event.altKey && !event.metaKey;
    const turnsPage = isAlone && (key.startsWith("Page") || (key === " " && isOnScroller));
    const isOurs = (isOnScroller && isToEdge) || ((isOnScroller || isOnMessage) && turnsPage);
    if (isOnScroller) list.noteHandScroll();
    if (!isOurs) {
      if (isOnScroller || UP_KEYS.has(key)) head(isUp ? "up" : "down");
      return;
    }
    event.preventDefault();
    // The browser would glide through all the rows between, towards an end that is only estimated.
    if (key === "Home") list.goToStart();
    else if (key === "End") list.goToEnd();
    else list.turnPage(isUp ? -1 : 1, !event.repeat);
    if (isUp) onUp();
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
