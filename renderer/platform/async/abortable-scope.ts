import type { Logger } from "@/packages/log/logger";
import { abortError, isAbortError, onAbort, untilAborted } from "./abort";

/** Work that isn't started yet. It stops at its next wait once its signal aborts. */
export type Effect<Result = unknown> = (signal: AbortSignal) => Promise<Result>;

export type Task = Readonly<{ interrupt(): void }>;

/** Owns background work: closing it interrupts everything that was started in it. */
export type AbortableScope = Readonly<{
  /** Aborts when the scope closes. */
  signal: AbortSignal;
  readonly isClosed: boolean;
  /** Starts work that nobody waits for, so its failure is logged. Nothing starts in a closed scope. */
  fork(effect: Effect): Task | undefined;
  run<Result>(effect: Effect<Result>): Promise<Result>;
  /** Runs when the scope closes, beside the others. */
  defer(cleanUp: () => unknown): void;
  close(): void;
  /** Settles when closing has finished, with the failure of a clean-up if there was one. */
  join(): Promise<void>;
}>;

export function createAbortableScope(logger: Logger, signal?: AbortSignal): AbortableScope {
  const lifetime = new AbortController();
  const running = new Map<AbortController, Promise<unknown>>();
  const cleanUps: (() => unknown)[] = [];
  let closing: Promise<PromiseSettledResult<unknown>[]> = Promise.resolve([]);
  let stopListening: (() => void) | undefined;
  stopListening = signal && onAbort(signal, close);

  return {
    signal: lifetime.signal,
    get isClosed() {
      return lifetime.signal.aborted;
    },
    fork(effect) {
      if (lifetime.signal.aborted) return undefined;
      const { task, result } = start(effect);
      result.catch((error: unknown) => {
        if (!task.signal.aborted && !isAbortError(error))
          logger.error("Background operation failed", { error });
      });
      return { interrupt: () => task.abort(abortError()) };
    },
    run(effect) {
      if (lifetime.signal.aborted) return Promise.reject(new Error("The scope is closed"));
      const { task, result } = start(effect);
      return untilAborted(result, task.signal);
    },
    defer(cleanUp) {
      if (lifetime.signal.aborted) cleanUp();
      else cleanUps.push(cleanUp);
    },
    close,
    async join() {
      for (const outcome of await closing) if (outcome.status === "rejected") throw outcome.reason;
    },
  };

  function start<Result>(effect: Effect<Result>) {
    const task = new AbortController();
    let end = () => {};
    // Entered before the effect runs, since its first step may close the scope.
    running.set(task, new Promise<void>((resolve) => (end = resolve)));
    const result = (async () => effect(task.signal))().finally(() => {
      running.delete(task);
      end();
    });
    return { task, result };
  }

  function close(): void {
    if (lifetime.signal.aborted) return;
    stopListening?.();
    lifetime.abort(abortError());
    const tasks = [...running];
    for (const [task] of tasks) task.abort(lifetime.signal.reason);
    closing = Promise.allSettled([
      ...tasks.map(([, ended]) => ended),
      ...cleanUps.splice(0).map(async (cleanUp) => cleanUp()),
    ]);
  }
}

/** Runs an effect outside any scope. An abort rejects with the signal's reason, whatever the effect makes of it. */
export async function runEffect<Result>(effect: Effect<Result>, signal: AbortSignal): Promise<Result> {
  signal.throwIfAborted();
  return untilAborted(effect(signal), signal);
}
