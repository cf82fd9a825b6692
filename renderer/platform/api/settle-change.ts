import { delay, isAbortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { ApiStatusError, ApiTransportError, errorCodeOf, hasStatus } from "./api-errors";
import { impatientBackOffMs, isLastingFailure, isRefusal } from "./retries";

/** For so long the service may still be at work on a request whose answer was lost. */
const SERVICE_WORKS_MS = 10_000;

const unclear = /* @__PURE__ */ createObservableValue(0);
const running = /* @__PURE__ */ new Set<Promise<unknown>>();

/** How many changes there are of which nobody knows yet whether they have happened. The window says so. */
export const unclearChanges: Observable<number> = unclear;

/**
 * Has the client's quit wait for what a person asked for. `settleChange` does so by itself; this is for what comes before
 * and between, such as a wait for its turn, and for a change that can't be settled. An abort is no failure.
 */
export function holdQuit<Result>(change: Promise<Result>): Promise<Result> {
  running.add(change);
  const end = () => running.delete(change);
  change.then(end, end);
  return change;
}

/** Waits until nothing runs that holds a quit. Fails if some of it has failed. */
export async function finishChanges(): Promise<void> {
  let failure: unknown;
  while (running.size > 0) {
    const ends = await Promise.allSettled(running);
    for (const end of ends) if (end.status === "rejected" && !isAbortError(end.reason)) failure = end.reason;
    // What follows from one of them begins some steps after its end.
    await delay(0, NEVER_ABORTED);
  }
  if (failure) throw failure;
}

/**
 * Runs a change that a person asked for. It resolves only once that has happened, and fails only if it hasn't: where
 * the answer was lost, `find` looks at what the service has, and answers nothing while it hasn't happened. Until that is
 * known the caller is busy, so that nobody does it twice, and so is the client's quit.
 */
export function settleChange<Result extends NonNullable<unknown>>(
  change: () => Promise<Result>,
  find: (failure: unknown) => Promise<Result | undefined>,
  signal?: AbortSignal,
): Promise<Result> {
  return holdQuit(settleStep(change, find, signal));
}

/** The same for a part of a change that holds the quit itself, since it may go on after the part has failed. */
export async function settleStep<Result extends NonNullable<unknown>>(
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

/**
 * The same for a change that may be repeated, such as a deletion: it is sent until the service has answered, or until it isn't
 * meant any more. Then it fails, though the service may have it.
 */
export async function repeatUntilSettled<Result>(
  change: () => Promise<Result>,
  signal?: AbortSignal,
  isMeant = () => true,
): Promise<Result> {
  const send = async () => ({ result: await change() });
  const sendAgain = async (failure: unknown) => {
    if (isRefusal(failure) || !isMeant()) return undefined;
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
