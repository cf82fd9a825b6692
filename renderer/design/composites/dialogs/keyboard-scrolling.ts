import { firstFocusableIn } from "./focus";

/**
 * A `ref` for a scroller around one content element. While it overflows and holds no control, it is a stop of
 * the Tab key itself: the keyboard would have no other way to read on.
 */
export function keyboardScrolling(scroller: HTMLElement | null): (() => void) | undefined {
  const view = scroller?.ownerDocument.defaultView;
  if (!view || !scroller.firstElementChild) return undefined;
  const observer = new view.ResizeObserver(() => {
    const needsStop =
      scroller.scrollHeight > scroller.clientHeight && firstFocusableIn(scroller) === scroller;
    if (needsStop) scroller.tabIndex = 0;
    else scroller.removeAttribute("tabindex");
  });
  observer.observe(scroller);
  observer.observe(scroller.firstElementChild);
  return () => observer.disconnect();
}
