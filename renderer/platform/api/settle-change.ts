import { delay, isAbortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { ApiStatusError, ApiTransportError, hasStatus } from "./api-errors";
import { isLastingRefusal, isRefusal, spreadBackOffMs } from "./retries";

/** For so long the service may still be at work on a request whose answer was lost. */
const SERVICE_WORKS_MS = 10_000;

const unclear = /* @__PURE__ */ createObservableValue(0);

/** How many changes there are of which nobody knows yet whether they have happened. The window says so. */
export const unclearChanges: Observable<number> = unclear;

/**
 * Runs a change that a person asked for. It resolves only once that has happened, and fails only if it hasn't: where
 * the answer was lost, `find` looks at what the service has, and answers nothing while it hasn't happened. Until that is
 * known the caller is busy, so that nobody does it twice. For a change that may be repeated, `find` repeats it.
 */
export async function settleChange<Result extends NonNullable<unknown>>(
  change: () => Promise<Result>,
  find: () => Promise<Result | undefined>,
  signal = NEVER_ABORTED,
): Promise<Result> {
  try {
    return await change();
  } catch (error) {
    if (!isUnclear(error)) throw error;
    unclear.set(unclear.getSnapshot() + 1);
    try {
      return await findOut(error, find, signal);
    } finally {
      unclear.set(unclear.getSnapshot() - 1);
    }
  }
}

/** Only a refusal, or a request that never left, is a "no". */
function isUnclear(error: unknown): boolean {
  if (error instanceof ApiStatusError) return !isRefusal(error);
  return error instanceof ApiTransportError && !error.neverLeft;
}

async function findOut<Result>(
  error: unknown,
  find: () => Promise<Result | undefined>,
  signal: AbortSignal,
): Promise<Result> {
  // Whoever answers that it has failed is done with it.
  const worksMs = hasStatus(error, 500, 501, 503) ? 0 : SERVICE_WORKS_MS;
  const lostAt = performance.now();
  for (;;) {
    let failure: unknown;
    try {
      const found = await find();
      if (found !== undefined) return found;
    } catch (latest) {
      signal.throwIfAborted();
      // The requests have ended with their account.
      if (isAbortError(latest)) throw latest;
      if (isLastingRefusal(latest)) throw error;
      failure = latest;
    }
    if (!failure && performance.now() - lostAt >= worksMs) throw error;
    await delay(spreadBackOffMs(2, Math.random(), failure), signal);
  }
}
