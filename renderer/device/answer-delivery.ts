import { hasStatus } from "@/renderer/platform/api/api-errors";
import { backOffMs } from "@/renderer/platform/api/retries";
import { delay } from "@/renderer/platform/async/abort";

// The rules that both kinds of calls share. Their loops stay two: an answer from a source is withheld once that is off,
// and mostly waits until the call is delivered again. A tool server's goes out by itself, also after a reload.

const UNREADABLE = [400, 413, 422];

/** The service can't take this answer, but may take another. */
export function isUnreadable(error: unknown): boolean {
  return hasStatus(error, ...UNREADABLE);
}

/** Sending the same answer again is pointless: the service has one, waits no longer, or can't take it. */
export function isFinalRefusal(error: unknown): boolean {
  return hasStatus(error, 403, 404, 409, 410, ...UNREADABLE);
}

/** Waits after so many failures in a row. False when the call's time or the account ends first. */
export async function waitToAnswer(
  failures: number,
  { expiresAt, now, signal }: Readonly<{ expiresAt: number; now(): number; signal: AbortSignal }>,
): Promise<boolean> {
  const wait = backOffMs(failures);
  if (now() + wait >= expiresAt) return false;
  return delay(wait, signal).then(
    () => true,
    () => false,
  );
}
