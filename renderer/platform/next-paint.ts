/** A hidden window doesn't paint. */
const LATEST_MS = 1000;

/** Settles when the page has drawn what it has now. */
export function nextPaint(): Promise<void> {
  return new Promise((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve));
    setTimeout(resolve, LATEST_MS);
  });
}
