import { useCallback, useSyncExternalStore } from "react";

/** The whole seconds left until a moment in epoch milliseconds, counting down. 0 once it has passed, or without one. */
export function useSecondsUntil(time: number | undefined): number {
  const subscribe = useCallback(
    (onTick: () => void) => {
      let timer: ReturnType<typeof setTimeout> | undefined;
      const tick = () => {
        onTick();
        const leftMs = (time ?? 0) - Date.now();
        if (leftMs > 0) timer = setTimeout(tick, leftMs % 1000 || 1000);
      };
      tick();
      return () => clearTimeout(timer);
    },
    [time],
  );
  return useSyncExternalStore(subscribe, () => Math.max(0, Math.ceil(((time ?? 0) - Date.now()) / 1000)));
}
