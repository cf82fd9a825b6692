import { untilAborted } from "@/renderer/platform/async/abort";

export type Limiter = <Result>(work: () => Promise<Result>, signal: AbortSignal) => Promise<Result>;

/**
 * Runs a few pieces of work at a time, in order. An abort ends the caller's wait at once, but work that has begun
 * keeps its place until it is over: the host goes on with it.
 */
export function createLimiter(places: number): Limiter {
  const waiting: (() => void)[] = [];
  let free = places;

  return (work, signal) => untilAborted(inTurn(work, signal), signal);

  async function inTurn<Result>(work: () => Promise<Result>, signal: AbortSignal): Promise<Result> {
    if (free > 0) free -= 1;
    else await new Promise<void>((resolve) => waiting.push(resolve));
    try {
      signal.throwIfAborted();
      return await work();
    } finally {
      const next = waiting.shift();
      if (next) next();
      else free += 1;
    }
  }
}
