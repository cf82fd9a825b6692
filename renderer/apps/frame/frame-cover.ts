/** Whatever shows over the whole page. */
const MODALS = '[role="dialog"]:not([aria-modal="false"]), [role="alertdialog"]:not([aria-modal="false"])';
/** What covers only the place where it shows. */
const POPUPS = '[role="menu"], [role="listbox"], [role="tooltip"], [aria-modal="false"]';

export type FrameCoverWatch = Readonly<{
  /** Reports at once. */
  update(): void;
  stop(): void;
}>;

/**
 * Reports whether the page covers the element, now and whenever that or the element's place may have changed. The
 * host draws apps above the page, so they have to make way for what the page shows there.
 */
export function watchFrameCover(element: HTMLElement, report: (isCovered: boolean) => void): FrameCoverWatch {
  const { ownerDocument } = element;
  const view = ownerDocument.defaultView ?? window;
  const stopping = new AbortController();
  let frame = 0;

  const mutations = new view.MutationObserver(schedule);
  mutations.observe(ownerDocument.body, {
    subtree: true,
    childList: true,
    attributeFilter: ["style", "class", "role", "hidden"],
  });
  const sizes = new view.ResizeObserver(schedule);
  for (let each: Element | null = element; each; each = each.parentElement) sizes.observe(each);
  view.addEventListener("resize", schedule, { signal: stopping.signal });
  view.addEventListener("scroll", schedule, { capture: true, passive: true, signal: stopping.signal });
  update();

  return {
    update,
    stop() {
      stopping.abort();
      view.cancelAnimationFrame(frame);
      mutations.disconnect();
      sizes.disconnect();
    },
  };

  function schedule(): void {
    frame ||= view.requestAnimationFrame(() => {
      frame = 0;
      update();
    });
  }

  function update(): void {
    report(isFrameCovered(element));
    // A motion moves things without changing the document.
    if (ownerDocument.getAnimations().some(isEnding)) schedule();
  }
}

function isFrameCovered(element: Element): boolean {
  const { ownerDocument } = element;
  for (const modal of ownerDocument.querySelectorAll(MODALS)) {
    if (!modal.contains(element) && modal.checkVisibility()) return true;
  }
  const box = element.getBoundingClientRect();
  return [...ownerDocument.querySelectorAll(POPUPS)].some((popup) =>
    overlap(popup.getBoundingClientRect(), box),
  );
}

function isEnding(animation: Animation): boolean {
  return animation.playState === "running" && Number.isFinite(animation.effect?.getComputedTiming().endTime);
}

function overlap(one: DOMRect, other: DOMRect): boolean {
  return one.left < other.right && other.left < one.right && one.top < other.bottom && other.top < one.bottom;
}
