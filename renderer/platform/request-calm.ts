/** While frames are being drawn, no idle period is longer than one of them. */
const CALM_MS = 30;
const LONGEST_WAIT_MS = 60_000;
const SCROLL_PAUSE_MS = 250;

/**
 * For work that takes longer than a frame and is in no hurry: calls back when nothing on the page moves, or after
 * a minute, as soon as nothing scrolls. Returns the end of the wait.
 */
export function requestCalm(callback: () => void): () => void {
  let timer = setTimeout(awaitScrollPause, LONGEST_WAIT_MS);
  let request = requestIdleCallback(function onIdle(period) {
    if (period.timeRemaining() >= CALM_MS) arrive();
    else request = requestIdleCallback(onIdle);
  });
  return cancel;

  function awaitScrollPause(): void {
    clearTimeout(timer);
    timer = setTimeout(arrive, SCROLL_PAUSE_MS);
    addEventListener("scroll", awaitScrollPause, { capture: true, once: true });
  }

  function arrive(): void {
    cancel();
    callback();
  }

  function cancel(): void {
    clearTimeout(timer);
    cancelIdleCallback(request);
    removeEventListener("scroll", awaitScrollPause, true);
  }
}
