/** Timers stand still while the computer sleeps, so a long wait is made of short ones. */
const LOOK_AGAIN_MS = 60_000;

/**
 * Calls back at each moment that `next` names after `now`, in epoch milliseconds. It rests while `view` is hidden, and
 * calls back when the person returns to it. Returns the end of it.
 */
export function watchClock(
  next: (now: number) => number | undefined,
  onTick: () => void,
  view: Window = window,
): () => void {
  const { document } = view;
  let timer: number | undefined;

  function wait(): void {
    view.clearTimeout(timer);
    const now = Date.now();
    const due = next(now);
    if (due === undefined || document.hidden) return;
    timer = view.setTimeout(
      () => {
        // A timer may fire a little early.
        if (Date.now() >= due) onTick();
        wait();
      },
      Math.min(due - now, LOOK_AGAIN_MS),
    );
  }

  function lookAgain(): void {
    onTick();
    wait();
  }

  wait();
  view.addEventListener("focus", lookAgain);
  document.addEventListener("visibilitychange", lookAgain);
  return () => {
    view.clearTimeout(timer);
    view.removeEventListener("focus", lookAgain);
    document.removeEventListener("visibilitychange", lookAgain);
  };
}
