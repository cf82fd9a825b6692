import { useCallback, useSyncExternalStore } from "react";

const MINUTE_MS = 60_000;
const COUNTDOWN_MS = 5 * MINUTE_MS;
/** A timer that fires a little early would show the minute before. */
const LATE_MS = 50;

/**
 * The minutes until the call ends, in its last five, else nothing. `targetWindow` is the window that shows them: the
 * page's own may lie hidden, where timers rest.
 */
export function useMinutesLeft(
  endsAt: number | undefined,
  targetWindow: Window = window,
): number | undefined {
  const subscribe = useCallback(
    (onTick: () => void) => {
      let timer: number | undefined;
      const wait = () => {
        const left = (endsAt ?? 0) - Date.now();
        if (left <= 0) return;
        // Never longer than a minute: timers stand still while the computer sleeps.
        timer = targetWindow.setTimeout(tick, (left % MINUTE_MS || MINUTE_MS) + LATE_MS);
      };
      const tick = () => {
        onTick();
        wait();
      };
      wait();
      return () => targetWindow.clearTimeout(timer);
    },
    [endsAt, targetWindow],
  );
  return useSyncExternalStore(subscribe, () => minutesUntil(endsAt));
}

function minutesUntil(endsAt: number | undefined): number | undefined {
  if (endsAt === undefined) return undefined;
  const left = endsAt - Date.now();
  return left <= COUNTDOWN_MS ? Math.max(0, Math.ceil(left / MINUTE_MS)) : undefined;
}
