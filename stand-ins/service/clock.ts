export type Clock = Readonly<{
  now(): number;
  /** Returns what calls it off. */
  after(ms: number, run: () => void): () => void;
}>;

/** Looks the globals up at every call, so that fake timers move it too. */
export const GLOBAL_CLOCK: Clock = {
  now: () => Date.now(),
  after(ms, run) {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  },
};

/** The same clock, with a way to call off everything that still waits on it. */
export function stoppableClock(clock: Clock): Clock & Readonly<{ stop(): void }> {
  const waiting = new Set<() => void>();
  return {
    now: () => clock.now(),
    after(ms, run) {
      const cancel = clock.after(ms, () => {
        waiting.delete(cancel);
        run();
      });
      waiting.add(cancel);
      return () => {
        waiting.delete(cancel);
        cancel();
      };
    },
    stop() {
      for (const cancel of waiting) cancel();
      waiting.clear();
    },
  };
}
