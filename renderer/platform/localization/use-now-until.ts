import { useCallback, useSyncExternalStore } from "react";
import { watchClock } from "./watch-clock";

/** The time of this render. The caller renders again once the instant, in epoch milliseconds, has passed. */
export function useNowUntil(instant: number | null): Date {
  const subscribe = useCallback(
    (onTick: () => void) =>
      watchClock((now) => (instant !== null && instant > now ? instant : undefined), onTick),
    [instant],
  );
  // With the instant in it: React drops a render that goes from waiting for one instant to waiting for the next.
  useSyncExternalStore(subscribe, () => `${instant} ${(instant ?? 0) <= Date.now()}`);
  return new Date();
}
