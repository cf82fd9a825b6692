import { oncePer } from "@/renderer/platform/state/once-per";

/** Of an element's content, in CSS pixels and in whole pixels of the display. */
export type ElementSize = Readonly<{
  width: number;
  height: number;
  pixelWidth: number;
  pixelHeight: number;
}>;

type Report = (entry: ResizeObserverEntry) => void;
type View = Window & typeof globalThis;

/** All that is watched in a window shares its observers, since that can be every row of a long list. */
type Watching = Readonly<{
  reports: Map<Element, Set<Report>>;
  observers: ReadonlyMap<ResizeObserverBoxOptions, ResizeObserver>;
}>;

/** Reports before the element's next paint, and then whenever one of the numbers has changed. Returns the end of it. */
export function watchSize(element: Element, onSize: (size: ElementSize) => void): () => void {
  // An observer reports with the frames of its own window, and the page's rest while only a child window shows.
  const view = element.ownerDocument.defaultView ?? window;
  const { reports, observers } = watchingOf(view);
  let latest: ResizeObserverEntry | undefined;
  let last: ElementSize | undefined;

  const report: Report = (entry) => {
    latest = entry;
    const size = readSize(entry, view.devicePixelRatio || 1);
    if (last && isSame(last, size)) return;
    last = size;
    onSize(size);
  };

  const own = reports.get(element) ?? new Set();
  reports.set(element, own.add(report));
  for (const [box, observer] of observers) {
    // Only a fresh observation reports a size that hasn't changed.
    observer.unobserve(element);
    observer.observe(element, { box });
  }
  const stopWatchingRatio = seesPixels(view) ? undefined : watchRatio(view, () => latest && report(latest));

  return () => {
    stopWatchingRatio?.();
    if (!own.delete(report) || own.size > 0) return;
    reports.delete(element);
    for (const observer of observers.values()) observer.unobserve(element);
  };
}

const watchingOf = /* @__PURE__ */ oncePer((view: View): Watching => {
  const reports: Watching["reports"] = new Map();
  const observe = () =>
    new view.ResizeObserver((entries) => {
      for (const entry of entries) for (const report of reports.get(entry.target) ?? []) report(entry);
    });
  const boxes = [
    "content-box",
    ...(seesPixels(view) ? (["device-pixel-content-box"] as const) : []),
  ] as const;
  return { reports, observers: new Map(boxes.map((box) => [box, observe()])) };
});

/** Whether the browser tells how many of the display's pixels an element covers. */
function seesPixels(view: View): boolean {
  return "devicePixelContentBoxSize" in view.ResizeObserverEntry.prototype;
}

function readSize(
  { contentRect, devicePixelContentBoxSize }: ResizeObserverEntry,
  ratio: number,
): ElementSize {
  const { width, height } = contentRect;
  const [pixels] = devicePixelContentBoxSize ?? [];
  return {
    width,
    height,
    pixelWidth: pixels?.inlineSize ?? Math.round(width * ratio),
    pixelHeight: pixels?.blockSize ?? Math.round(height * ratio),
  };
}

function isSame(a: ElementSize, b: ElementSize): boolean {
  return (
    a.width === b.width &&
    a.height === b.height &&
    a.pixelWidth === b.pixelWidth &&
    a.pixelHeight === b.pixelHeight
  );
}

/** A window that moves to another display keeps its size in CSS pixels. */
function watchRatio(view: View, onChange: () => void): () => void {
  const listening = new AbortController();
  const listen = () =>
    view.matchMedia(`(resolution: ${view.devicePixelRatio || 1}dppx)`).addEventListener(
      "change",
      () => {
        listen();
        onChange();
      },
      { once: true, signal: listening.signal },
    );
  listen();
  return () => listening.abort();
}
