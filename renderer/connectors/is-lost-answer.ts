import { ApiTransportError, isTransientFailure } from "@/renderer/platform/api/api-errors";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";

/** Whether nothing was learned, so that only another answer can tell. */
export function isLostAnswer(error: unknown): boolean {
  return error instanceof ApiTransportError || isOfflineError(error) || isTransientFailure(error);
}
