import { onAbort, untilAborted } from "./abort";
import type { Effect } from "./abortable-scope";

type Run<Result> = { readonly result: Promise<Result>; readonly lifetime: AbortController; waiting: number };

/** Runs once for everybody who asks meanwhile. It stops when the last of them has left, and the next one starts anew. */
export function createSharedRun<Result>(work: Effect<Result>): Effect<Result> {
  const share = createSharedRuns<Result>();
  return (signal) => share("", work, signal);
}

/** The same for work of which there is one to a key. */
export function createSharedRuns<Result>() {
  const runs = new Map<string, Run<Result>>();

  return async (key: string, work: Effect<Result>, signal: AbortSignal): Promise<Result> => {
    signal.throwIfAborted();
    const run = runs.get(key) ?? start(key, work);
    run.waiting += 1;
    // At once, so that whoever asks in the same moment doesn't join what is about to stop.
    const stopListening = onAbort(signal, () => leave(key, run, signal.reason));
    return untilAborted(run.result, signal).finally(stopListening);
  };

  function start(key: string, work: Effect<Result>): Run<Result> {
    const lifetime = new AbortController();
    const run = { lifetime, waiting: 0, result: work(lifetime.signal).finally(() => forget(key, run)) };
    runs.set(key, run);
    return run;
  }

  function leave(key: string, run: Run<Result>, reason: unknown): void {
    run.waiting -= 1;
    if (run.waiting > 0) return;
    forget(key, run);
    run.lifetime.abort(reason);
  }

  function forget(key: string, run: Run<Result>): void {
    if (runs.get(key) === run) runs.delete(key);
  }
}
