import { ApiTransportError, isTransientFailure } from "./api-errors";
import { isOfflineError } from "./is-offline-error";

/** Whether nothing was learned, so that only another answer can tell. */
export function isLostAnswer(error: unknown): boolean {
  return error instanceof ApiTransportError || isOfflineError(error) || isTransientFailure(error);
}
