import { useEffect, useState } from "react";
import { oncePer } from "@/renderer/platform/state/once-per";

/** Whether the element meets its window's viewport; true until the first report. */
export function useInView(element: Element | null | undefined): boolean {
  const [outOfView, setOutOfView] = useState<Element>();
  useEffect(() => {
    if (element) return watchInView(element, (isInView) => setOutOfView(isInView ? undefined : element));
  }, [element]);
  return !element || outOfView !== element;
}

type Listener = (isInView: boolean) => void;

const listeners = new WeakMap<Element, Set<Listener>>();
const observerOf = /* @__PURE__ */ oncePer(
  (view: typeof window) => new view.IntersectionObserver(tellListeners),
);

/** All elements of a window share one observer. Returns the end of it. */
export function watchInView(element: Element, listener: Listener): () => void {
  const observer = observerOf(element.ownerDocument.defaultView ?? window);
  const ofElement = listeners.get(element) ?? new Set();
  listeners.set(element, ofElement.add(listener));
  // An element that is observed already would give its new listener no first report.
  observer.unobserve(element);
  observer.observe(element);
  return () => {
    ofElement.delete(listener);
    if (ofElement.size === 0) observer.unobserve(element);
  };
}

function tellListeners(entries: readonly IntersectionObserverEntry[]): void {
  for (const { target, isIntersecting } of entries)
    for (const listener of listeners.get(target) ?? []) listener(isIntersecting);
}
