export type Size = Readonly<{ width: number; height: number }>;

type Listener = (size: Size) => void;

const listeners = new WeakMap<Element, Set<Listener>>();
const observers = new WeakMap<Window, ResizeObserver>();

/**
 * Reports the element's border box before its next paint, and then whenever that has changed. For things of which
 * there are many: they share one observer, and nobody has to ask for a layout. Returns the end of it.
 */
export function observeSize(element: Element, listener: Listener): () => void {
  const observer = observerOf(element.ownerDocument.defaultView ?? window);
  const own = listeners.get(element) ?? new Set();
  listeners.set(element, own.add(listener));
  // Only a fresh observation reports a size that hasn't changed.
  observer.unobserve(element);
  observer.observe(element, { box: "border-box" });
  return () => {
    own.delete(listener);
    if (own.size === 0) observer.unobserve(element);
  };
}

/** The border box right now, whatever transforms it. Forces a layout. */
export function measureSize(element: Element): Size {
  const { width, height } = getComputedStyle(element);
  return { width: Number.parseFloat(width) || 0, height: Number.parseFloat(height) || 0 };
}

function observerOf(view: Window & typeof globalThis): ResizeObserver {
  const observer = observers.get(view) ?? new view.ResizeObserver(report);
  observers.set(view, observer);
  return observer;
}

function report(entries: readonly ResizeObserverEntry[]) {
  for (const { target, borderBoxSize } of entries) {
    const size = { width: borderBoxSize[0]?.inlineSize ?? 0, height: borderBoxSize[0]?.blockSize ?? 0 };
    for (const listener of listeners.get(target) ?? []) listener(size);
  }
}
