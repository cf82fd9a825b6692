import { onAbort } from "@/renderer/platform/async/abort";

/** An event that another one implies is taken for lost when it hasn't come by then. */
export const STRAGGLER_MS = 2_000;

/** At most one timer for each key. All end with the signal. */
export type Timers = Readonly<{
  restart(key: string, ms: number, callback: () => void): void;
  cancel(key: string): void;
  has(key: string): boolean;
}>;

export function createTimers(signal: AbortSignal): Timers {
  const timers = new Map<string, ReturnType<typeof setTimeout>>();
  onAbort(signal, () => {
    for (const key of timers.keys()) cancel(key);
  });
  return {
    restart(key, ms, callback) {
      cancel(key);
      if (signal.aborted) return;
      const timer = setTimeout(() => {
        timers.delete(key);
        callback();
      }, ms);
      timers.set(key, timer);
    },
    cancel,
    has: (key) => timers.has(key),
  };

  function cancel(key: string): void {
    clearTimeout(timers.get(key));
    timers.delete(key);
  }
}
