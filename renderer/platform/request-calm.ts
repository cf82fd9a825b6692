/** While frames are being drawn, no idle period is longer than one of them. */
const CALM_MS = 30;
const LONGEST_WAIT_MS = 60_000;

/**
 * For work that takes longer than a frame and is in no hurry: calls back when nothing on the page moves, or after
 * a minute. Returns the end of the wait.
 */
export function requestCalm(callback: () => void): () => void {
  const timer = setTimeout(arrive, LONGEST_WAIT_MS);
  let request = requestIdleCallback(function onIdle(period) {
    if (period.timeRemaining() >= CALM_MS) arrive();
    else request = requestIdleCallback(onIdle);
  });
  return cancel;

  function arrive(): void {
    cancel();
    callback();
  }

  function cancel(): void {
    clearTimeout(timer);
    cancelIdleCallback(request);
  }
}
