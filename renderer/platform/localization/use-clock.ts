import { useCallback, useSyncExternalStore } from "react";
import { watchClock } from "./watch-clock";

type Steps = Readonly<{
  stepMs: number;
  /** A moment in epoch milliseconds from which the clock runs on. */
  since?: number;
  /** Or one up to which it runs. */
  until?: number;
  /** Which shows the time, if not the page's own. */
  view?: Window;
}>;

/**
 * The time in epoch milliseconds, in whole steps after `since` or before `until`: the caller renders again with each.
 * Without either it stands still.
 */
export function useClock({ stepMs, since, until, view }: Steps): number {
  const anchor = until ?? since ?? 0;
  const end = until ?? (since === undefined ? 0 : Number.POSITIVE_INFINITY);
  const stepAt = useCallback(
    (now: number) => anchor + Math.floor((Math.min(now, end) - anchor) / stepMs) * stepMs,
    [anchor, end, stepMs],
  );
  const subscribe = useCallback(
    (onTick: () => void) => watchClock((now) => (now < end ? stepAt(now) + stepMs : undefined), onTick, view),
    [stepAt, end, stepMs, view],
  );
  return useSyncExternalStore(subscribe, () => stepAt(Date.now()));
}
