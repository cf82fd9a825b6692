import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";

/**
 * A `ref` for a scroller around one element. While that is too wide, the scroller fades where it goes on, and is a stop
 * of the Tab key, so that the arrow keys reach the rest.
 */
export function sidewaysScrolling(scroller: HTMLElement | null): (() => void) | undefined {
  const view = scroller?.ownerDocument.defaultView;
  if (!view || !scroller.firstElementChild) return undefined;
  const observer = new view.ResizeObserver(() => {
    const isTooWide = scroller.scrollWidth > scroller.clientWidth;
    // Not in all cases, since a mask has its cost also where nothing fades.
    scroller.classList.toggle(SCROLL_FADE_STYLES.horizontal ?? "", isTooWide);
    if (isTooWide) scroller.tabIndex = 0;
    else scroller.removeAttribute("tabindex");
  });
  observer.observe(scroller);
  observer.observe(scroller.firstElementChild);
  return () => observer.disconnect();
}
