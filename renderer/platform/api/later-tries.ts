import { delay } from "@/renderer/platform/async/abort";
import { isLastingRefusal, spreadBackOffMs } from "./retries";

/** Nobody waits for it, and whoever comes back to the window sooner has it tried at once. */
const LONGEST_WAIT_MS = 10 * 60_000;

/**
 * For what the service must hear in the end, such as that something isn't shared any more. Returns a function that runs a
 * try. After one that failed, `again` runs by itself, later each time.
 */
export function createLaterTries(again: () => unknown, signal: AbortSignal) {
  let failures = 0;
  let isWaiting = false;

  return async (attempt: () => Promise<unknown>): Promise<void> => {
    try {
      await attempt();
      failures = 0;
    } catch (error) {
      if (!isWaiting && !signal.aborted && !isLastingRefusal(error)) tryLater(error);
      throw error;
    }
  };

  function tryLater(error: unknown): void {
    failures += 1;
    isWaiting = true;
    const waitMs = Math.min(2 ** failures * 1_000, LONGEST_WAIT_MS);
    delay(Math.max(waitMs, spreadBackOffMs(failures, error)), signal).then(
      () => {
        isWaiting = false;
        again();
      },
      () => {},
    );
  }
}
