/**
 * A `ref` for a scroller around one element. While that is too wide, the scroller is a stop of the Tab key, so that
 * the arrow keys reach the rest.
 */
export function sidewaysScrolling(scroller: HTMLElement | null): (() => void) | undefined {
  const view = scroller?.ownerDocument.defaultView;
  if (!view || !scroller.firstElementChild) return undefined;
  const observer = new view.ResizeObserver(() => {
    if (scroller.scrollWidth > scroller.clientWidth) scroller.tabIndex = 0;
    else scroller.removeAttribute("tabindex");
  });
  observer.observe(scroller);
  observer.observe(scroller.firstElementChild);
  return () => observer.disconnect();
}
