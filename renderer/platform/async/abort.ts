/** For callers that have nothing to cancel with. */
export const NEVER_ABORTED: AbortSignal = new AbortController().signal;

/** An abort is not a failure: it is neither shown nor logged. */
export function isAbortError(value: unknown): boolean {
  return value instanceof Error && value.name === "AbortError";
}

export function abortError(message = "Cancelled"): Error {
  return new DOMException(message, "AbortError");
}

/** Runs `listener` once when the signal aborts, at once if it has. Returns the end of the wait. */
export function onAbort(signal: AbortSignal, listener: () => void): () => void {
  if (signal.aborted) listener();
  else signal.addEventListener("abort", listener, { once: true });
  return () => signal.removeEventListener("abort", listener);
}

/** Stops waiting for work that can't be stopped itself. */
export function untilAborted<Result>(work: Promise<Result>, signal: AbortSignal): Promise<Result> {
  return new Promise((resolve, reject) => {
    const stopListening = onAbort(signal, () => reject(signal.reason));
    work.then(resolve, reject).finally(stopListening);
  });
}

/** Rejects with the signal's reason when that comes first. */
export function delay(ms: number, signal: AbortSignal): Promise<void> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      stopListening();
      resolve();
    }, ms);
    const stopListening = onAbort(signal, () => {
      clearTimeout(timer);
      reject(signal.reason);
    });
  });
}

/**
 * Lends `work` a signal that aborts with the first of the given ones. Unlike `AbortSignal.any` it lets go of them
 * when the work ends, which matters where one lives as long as the session and there are thousands of requests.
 */
export async function withSignals<Result>(
  signals: readonly (AbortSignal | undefined)[],
  work: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const joined = new AbortController();
  const releases = signals.map((signal) => signal && onAbort(signal, () => joined.abort(signal.reason)));
  try {
    joined.signal.throwIfAborted();
    return await work(joined.signal);
  } finally {
    for (const release of releases) release?.();
  }
}
