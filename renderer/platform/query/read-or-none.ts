import { hashKey, type QueryFunctionContext } from "@tanstack/react-query";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { delay } from "@/renderer/platform/async/abort";

const ASK_AGAIN_MS = 5_000;

/**
 * For what an older service lacks: its 404 reads as `none`. A service that has it may deny it for a moment, so what is
 * held goes only when that is said twice.
 */
export async function readOrNone<Answer>(
  read: (signal: AbortSignal) => Promise<Answer>,
  none: Answer,
  { client, queryKey, signal }: QueryFunctionContext,
): Promise<Answer> {
  // An earlier run's answer is another object.
  const isHeld = hashKey([client.getQueryData(queryKey) ?? none]) !== hashKey([none]);
  for (let tries = isHeld ? 2 : 1; ; tries -= 1) {
    try {
      return await read(signal);
    } catch (error) {
      if (!hasStatus(error, 404)) throw error;
      if (tries === 1) return none;
      await delay(ASK_AGAIN_MS, signal);
    }
  }
}
