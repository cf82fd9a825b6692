import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { delay } from "@/renderer/platform/async/abort";
import { backOffMs } from "@/renderer/platform/async/wait-for-retry";

const REPEAT_AFTER_MS = [1_000, 3_000];

/** The back-off less up to a fifth, so that clients don't all return at once; longer if the service asks for it. */
export function spreadBackOffMs(failures: number, fraction: number, error: unknown): number {
  const askedMs = error instanceof ApiStatusError ? (error.retryAfterSeconds ?? 0) * 1_000 : 0;
  return Math.max(backOffMs(failures) * (1 - 0.2 * fraction), askedMs);
}

/** The service said no. After any other failure nobody knows whether it acted. */
export function isRefusal(error: unknown): error is ApiStatusError {
  return error instanceof ApiStatusError && error.status >= 400 && error.status < 500 && error.status !== 408;
}

/** Asking again later would get the same refusal. */
export function isLastingRefusal(error: unknown): boolean {
  return isRefusal(error) && error.status !== 429;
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
