import { delay, isAbortError, untilAborted } from "@/renderer/platform/async/abort";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import type { Observable } from "@/renderer/platform/state/observable";
import { ApiStatusError, ApiTransportError, hasStatus } from "./api-errors";
import { CredentialError } from "./credentials";
import { isOfflineError } from "./is-offline-error";

const FIRST_WAIT_MS = 1000;
const LONGEST_WAIT_MS = 30_000;
/** For whoever asked too often. */
const LONGEST_PAUSE_MS = 120_000;
const REPEAT_AFTER_MS = [1_000, 3_000];

/** Whether the service can be reached, as far as the page knows. Telling so again means that a try is worth it now. */
export type ServiceReach = Observable<boolean>;

/** For pictures. Many that don't load never will. */
export const PICTURE_TRIES = 4;

type Asking = Readonly<{
  reach: ServiceReach;
  signal: AbortSignal;
  /** What it failed with before. */
  failure?: unknown;
  /** After so many tries, only the service's return brings another. */
  timedTries?: number;
  onFailure?(error: unknown, failures: number): void;
}>;

/**
 * Whatever is wanted and couldn't be read is asked for again until there is an answer. Fails with a refusal that lasts,
 * or with the signal's reason. Never for changes.
 */
export async function readUntilAnswered<Answer>(
  read: () => Promise<Answer>,
  { reach, signal, failure, timedTries = Number.POSITIVE_INFINITY, onFailure }: Asking,
): Promise<Answer> {
  let error = failure;
  for (let failures = failure === undefined ? 0 : 1; ; failures += 1) {
    if (failures > 0) {
      if (isLastingFailure(error)) throw error;
      const wait = failures < timedTries ? spreadBackOffMs(failures, error) : undefined;
      await untilWorthATry(wait, reach, signal);
    }
    try {
      return await read();
    } catch (latest) {
      signal.throwIfAborted();
      error = latest;
      onFailure?.(error, failures + 1);
    }
  }
}

/** While the service is out of reach, whoever finds that out tries it, and nobody else. */
export async function untilWorthATry(
  waitMs: number | undefined,
  reach: ServiceReach,
  signal: AbortSignal,
): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let unsubscribe = () => {};
  const over = new Promise<void>((resolve) => {
    if (waitMs !== undefined) timer = setTimeout(resolve, waitMs);
    unsubscribe = reach.subscribe(() => reach.getSnapshot() && resolve());
  });
  await untilAborted(over, signal).finally(() => {
    clearTimeout(timer);
    unsubscribe();
  });
  await waitForSnapshot(reach, (isReached) => isReached || undefined, signal);
}

/** 1, 2, 4 s and so on up to 30 s, for the first, second and third failure in a row. */
export function backOffMs(failures: number): number {
  return Math.min(FIRST_WAIT_MS * 2 ** (failures - 1), LONGEST_WAIT_MS);
}

/**
 * The back-off less up to a fifth, so that clients don't all return at once; longer if the service asks for it. How long
 * an outage lasts it can't know, and messages wait for its end.
 */
export function spreadBackOffMs(failures: number, error: unknown): number {
  const askedMs = error instanceof ApiStatusError ? (error.retryAfterSeconds ?? 0) * 1_000 : 0;
  const longestMs = hasStatus(error, 429) ? LONGEST_PAUSE_MS : LONGEST_WAIT_MS;
  return Math.max(backOffMs(failures) * (1 - 0.2 * Math.random()), Math.min(askedMs, longestMs));
}

/** The same where somebody waits for the end of an outage: the pauses grow to eight seconds only. */
export function impatientBackOffMs(failures: number, error: unknown): number {
  return spreadBackOffMs(Math.min(failures, 4), error);
}

/** The service said no. After any other failure nobody knows whether it acted. */
export function isRefusal(error: unknown): error is ApiStatusError {
  return error instanceof ApiStatusError && error.status >= 400 && error.status < 500 && error.status !== 408;
}

/** Asking again later would get the same refusal. */
export function isLastingRefusal(error: unknown): boolean {
  return isRefusal(error) && error.status !== 429;
}

/** The same for reads, where an answer of the service that can't be read won't be any better next time. */
export function isLastingFailure(error: unknown): boolean {
  if (isLastingRefusal(error) || isAbortError(error)) return true;
  if (error instanceof ApiTransportError) return !isOfflineError(error);
  if (error instanceof CredentialError)
    return error.failure !== "network-unavailable" && error.failure !== "unavailable";
  return error instanceof Error && error.cause !== undefined && isLastingFailure(error.cause);
}

/** Up to three attempts at a request that is safe to repeat, as long as the outcome stays unknown. */
export async function repeatWhileUnknown<Result>(
  attempt: () => Promise<Result>,
  signal: AbortSignal,
): Promise<Result> {
  for (const waitMs of REPEAT_AFTER_MS) {
    try {
      return await attempt();
    } catch (error) {
      if (isRefusal(error)) throw error;
    }
    await delay(waitMs, signal);
  }
  return attempt();
}
