import { ApiTransportError } from "./api-errors";
import { CredentialError } from "./credentials";

/** Whether a failed request plainly never left this computer, so that nothing can have come of it. */
export function hasNeverLeft(error: unknown): boolean {
  return error instanceof CredentialError || (error instanceof ApiTransportError && error.neverLeft);
}
