/*
 * Tells the machine's time plus an offset that `advance` adds to. A call set with `after` has both
 * a real timer and a place in `waiting`, and runs at whichever comes first, its timer or a jump
 * past `dueAt`.
 */
import type { Clock } from "@/stand-ins/service/clock";

export type SteppedClock = Clock & Readonly<{ advance(ms: number): void }>;

/** Goes on by itself, and can be put on as well. */
export function createSteppedClock(): SteppedClock {
  let aheadMs = 0;
  const waiting = new Set<{ dueAt: number; arrive(): void }>();
  const now = () => Date.now() + aheadMs;
  return {
    now,
    after(ms, run) {
      const cancel = () => {
        clearTimeout(timer);
        waiting.delete(call);
      };
      const call = {
        dueAt: now() + ms,
        arrive() {
          // Clears the timer and the entry first, so that a call which a jump brings forward can't
          // run again later.
          cancel();
          run();
        },
      };
      const timer = setTimeout(call.arrive, ms);
      waiting.add(call);
      return cancel;
    },
    advance(ms) {
      aheadMs += ms;
      const due = [...waiting].filter(({ dueAt }) => dueAt <= now());
      // One of them may call off another.
      for (const call of due.toSorted((one, other) => one.dueAt - other.dueAt))
        if (waiting.has(call)) call.arrive();
    },
  };
}
