import { onAbort, untilAborted } from "@/renderer/platform/async/abort";
import type { Effect } from "@/renderer/platform/async/abortable-scope";

type Run<Result> = { readonly result: Promise<Result>; readonly lifetime: AbortController; waiting: number };

/** Runs once for everybody who asks meanwhile. It stops when the last of them has left, and the next one starts anew. */
export function createSharedRun<Result>(work: Effect<Result>): Effect<Result> {
  let running: Run<Result> | undefined;

  return async (signal) => {
    signal.throwIfAborted();
    running ??= start();
    const run = running;
    run.waiting += 1;
    // At once, so that whoever asks in the same moment doesn't join what is about to stop.
    const stopListening = onAbort(signal, () => leave(run, signal.reason));
    return untilAborted(run.result, signal).finally(stopListening);
  };

  function start(): Run<Result> {
    const lifetime = new AbortController();
    const run = { lifetime, waiting: 0, result: work(lifetime.signal).finally(() => forget(run)) };
    return run;
  }

  function leave(run: Run<Result>, reason: unknown): void {
    run.waiting -= 1;
    if (run.waiting > 0) return;
    forget(run);
    run.lifetime.abort(reason);
  }

  function forget(run: Run<Result>): void {
    if (running === run) running = undefined;
  }
}
