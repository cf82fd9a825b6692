import { createTimers } from "./timers";

/** When what somebody is writing gets stored: soon after they stop, and every other second while they go on. */
export type SavePace = Readonly<{
  noteChange(key: string): void;
  /** A failed save is repeated later, unless a change comes first. */
  noteFailure(key: string): void;
  isDue(key: string): boolean;
  cancel(key: string): void;
}>;

const AFTER_LAST_CHANGE_MS = 500;
const AFTER_FIRST_CHANGE_MS = 2_000;
const AFTER_FAILURE_MS = 5_000;

export function createSavePace(save: (key: string) => void, signal: AbortSignal): SavePace {
  const next = createTimers(signal);
  const latest = createTimers(signal);
  return {
    noteChange(key) {
      next.restart(key, AFTER_LAST_CHANGE_MS, () => run(key));
      if (!latest.has(key)) latest.restart(key, AFTER_FIRST_CHANGE_MS, () => run(key));
    },
    noteFailure: (key) => next.restart(key, AFTER_FAILURE_MS, () => run(key)),
    isDue: next.has,
    cancel,
  };

  function run(key: string): void {
    cancel(key);
    save(key);
  }

  function cancel(key: string): void {
    next.cancel(key);
    latest.cancel(key);
  }
}
