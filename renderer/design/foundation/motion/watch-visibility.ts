import { watchInView } from "@/renderer/design/foundation/hooks/use-in-view";

export type VisibilityWatch = Readonly<{
  /** In view, in a visible document. */
  shows(): boolean;
  /** It shows and the page has the focus. A child window floats above other apps, and needs none. */
  isWatched(): boolean;
  stop(): void;
}>;

/** `onChange` is called whenever an answer may have changed. */
export function watchVisibility(element: Element, onChange: () => void): VisibilityWatch {
  const { ownerDocument } = element;
  let isInView = true;
  const stopObserving = watchInView(element, (isInViewNow) => {
    if (isInViewNow === isInView) return;
    isInView = isInViewNow;
    onChange();
  });
  const notify = () => onChange();
  ownerDocument.addEventListener("visibilitychange", notify);
  window.addEventListener("focus", notify);
  window.addEventListener("blur", notify);

  const shows = () => isInView && ownerDocument.visibilityState === "visible";
  return {
    shows,
    isWatched: () => shows() && (ownerDocument !== document || document.hasFocus()),
    stop() {
      stopObserving();
      ownerDocument.removeEventListener("visibilitychange", notify);
      window.removeEventListener("focus", notify);
      window.removeEventListener("blur", notify);
    },
  };
}
