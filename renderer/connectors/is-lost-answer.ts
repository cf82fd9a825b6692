import { ApiTransportError, isTransientFailure } from "@/renderer/platform/api/api-errors";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";

/** Whether a poll learned nothing this time, so that only its next answer can tell how a connect stands. */
export function isLostAnswer(error: unknown): boolean {
  return error instanceof ApiTransportError || isOfflineError(error) || isTransientFailure(error);
}
