import { ApiTransportError } from "./api-errors";
import { CredentialError } from "./credentials";

/** Whether a request failed because the service, or the identity service before it, was out of reach. */
export function isOfflineError(error: unknown): boolean {
  // What isn't even JSON comes from something in between, such as the sign-in page of a hotel.
  if (error instanceof ApiTransportError)
    return error.failure !== "invalid-response" || error.cause instanceof SyntaxError;
  return error instanceof CredentialError && error.failure === "network-unavailable";
}
