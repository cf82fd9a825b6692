import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "@/renderer/platform/async/abort";
import { ChatRecordsError, SignedOutElsewhereError } from "@/renderer/platform/storage/chat-storage";

export const log = createLogger("chat");

/** For failures that the engine gets over by itself. The end of a session, here or elsewhere, is none. */
export function logSetback(message: string, error: unknown): void {
  if (!isAbortError(error) && !isSignedOutElsewhere(error)) log.warning(message, { error });
}

export function isSignedOutElsewhere(error: unknown): boolean {
  return (error instanceof ChatRecordsError ? error.cause : error) instanceof SignedOutElsewhereError;
}
