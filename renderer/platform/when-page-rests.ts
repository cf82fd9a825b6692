/** A page in a hidden window never paints, and a busy one is never idle. */
const LATEST_MS = 2000;

let shown: Promise<void> | undefined;

/**
 * Resolves in the first idle moment after the page has shown a text or a picture, which the mark of a slow start isn't.
 * Being idle alone isn't enough: a starting page is idle whenever it waits for the host, and what loads then holds up
 * its first screen.
 */
export function whenPageRests(): Promise<void> {
  shown ??= untilShown();
  const hasShown = shown;
  return new Promise((resolve) => {
    setTimeout(resolve, LATEST_MS);
    void hasShown.then(() => requestIdleCallback(() => resolve()));
  });
}

/** Once for the page: after its first press or key, the browser notes no more of that. */
function untilShown(): Promise<void> {
  return new Promise((resolve) => {
    setTimeout(resolve, LATEST_MS);
    new PerformanceObserver((_paints, observer) => {
      observer.disconnect();
      resolve();
    }).observe({ type: "largest-contentful-paint", buffered: true });
  });
}
