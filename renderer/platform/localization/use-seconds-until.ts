import { useClock } from "./use-clock";

/** The whole seconds left until a moment in epoch milliseconds, counting down. 0 once it has passed, or without one. */
export function useSecondsUntil(time = 0): number {
  return (time - useClock({ stepMs: 1000, until: time })) / 1000;
}
