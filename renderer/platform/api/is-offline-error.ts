import { ApiTransportError } from "./api-errors";
import { CredentialError } from "./credentials";

/** Whether a request failed because the service, or the identity service before it, was out of reach. */
export function isOfflineError(error: unknown): boolean {
  if (error instanceof ApiTransportError) return error.failure !== "invalid-response";
  return error instanceof CredentialError && error.failure === "network-unavailable";
}
