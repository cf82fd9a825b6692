import { useCallback, useSyncExternalStore } from "react";

// Timers stand still while the computer sleeps, so a long wait is made of short ones.
const LOOK_AGAIN_MS = 60_000;

/** The time of this render. The caller renders again once the instant, in epoch milliseconds, has passed. */
export function useNowUntil(instant: number | null): Date {
  const subscribe = useCallback(
    (onTick: () => void) => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const tick = () => {
        const leftMs = (instant ?? 0) - Date.now();
        if (leftMs > 0) timer = setTimeout(tick, Math.min(leftMs, LOOK_AGAIN_MS));
        else onTick();
      };
      tick();
      return () => clearTimeout(timer);
    },
    [instant],
  );
  // With the instant in it: React drops a render that goes from waiting for one instant to waiting for the next.
  useSyncExternalStore(subscribe, () => `${instant} ${(instant ?? 0) <= Date.now()}`);
  return new Date();
}
