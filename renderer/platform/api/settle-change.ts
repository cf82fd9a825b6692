import { delay, isAbortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { ApiStatusError, ApiTransportError, errorCodeOf, hasStatus } from "./api-errors";
import { impatientBackOffMs, isLastingFailure, isRefusal } from "./retries";

/** For so long the service may still be at work on a request whose answer was lost. */
const SERVICE_WORKS_MS = 10_000;

const unclear = /* @__PURE__ */ createObservableValue(0);

/** How many changes there are of which nobody knows yet whether they have happened. The window says so. */
export const unclearChanges: Observable<number> = unclear;

/**
 * Runs a change that a person asked for. It resolves only once that has happened, and fails only if it hasn't: where
 * the answer was lost, `find` looks at what the service has, and answers nothing while it hasn't happened. Until that is
 * known the caller is busy, so that nobody does it twice.
 */
export async function settleChange<Result extends NonNullable<unknown>>(
  change: () => Promise<Result>,
  find: (failure: unknown) => Promise<Result | undefined>,
  signal = NEVER_ABORTED,
): Promise<Result> {
  try {
    return await change();
  } catch (error) {
    if (!isUnclear(error)) throw error;
    unclear.set(unclear.getSnapshot() + 1);
    try {
      return await findOut(error, () => find(error), signal);
    } finally {
      unclear.set(unclear.getSnapshot() - 1);
    }
  }
}

/** The same for a change that may be repeated, such as a deletion: it is sent until the service has answered. */
export async function repeatUntilSettled<Result>(
  change: () => Promise<Result>,
  signal?: AbortSignal,
): Promise<Result> {
  const send = async () => ({ result: await change() });
  const sendAgain = async (failure: unknown) => {
    if (isRefusal(failure)) return undefined;
    try {
      return await send();
    } catch (error) {
      if (hasGivenUp(error)) return undefined;
      throw error;
    }
  };
  return (await settleChange(send, sendAgain, signal)).result;
}

/**
 * Only a refusal, or a request that never left, is a "no". But where a connection breaks, the browser sends a request
 * again by itself, and what comes back is the answer to the second: a refusal, since the first has done it all.
 */
function isUnclear(error: unknown): boolean {
  if (isRefusal(error))
    return hasStatus(error, 403, 404, 409, 410) && errorCodeOf(error) !== "confirmation_required";
  return error instanceof ApiStatusError || (error instanceof ApiTransportError && !error.neverLeft);
}

/** Whoever answers that it has failed is done with it. */
function hasGivenUp(error: unknown): boolean {
  return hasStatus(error, 500, 501, 503);
}

async function findOut<Result>(
  error: unknown,
  find: () => Promise<Result | undefined>,
  signal: AbortSignal,
): Promise<Result> {
  const worksMs = isRefusal(error) || hasGivenUp(error) ? 0 : SERVICE_WORKS_MS;
  const lostAt = performance.now();
  let failures = 1;
  for (;;) {
    let failure: unknown;
    try {
      const found = await find();
      if (found !== undefined) return found;
    } catch (latest) {
      signal.throwIfAborted();
      // The requests have ended with their account.
      if (isAbortError(latest)) throw latest;
      if (isLastingFailure(latest)) throw error;
      failure = latest;
    }
    if (!failure && performance.now() - lostAt >= worksMs) throw error;
    failures = failure ? failures + 1 : 2;
    await delay(impatientBackOffMs(failures, failure), signal);
  }
}
