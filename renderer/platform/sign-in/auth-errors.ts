import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { CredentialError } from "@/renderer/platform/api/credentials";

export type AuthenticationFailure =
  | Readonly<{ kind: "rate-limited"; retryAfterSeconds: number }>
  | Readonly<{
      kind:
        | "unavailable"
        | "network-unavailable"
        | "account-deleting"
        | "conflict"
        | "invalid-code"
        | "expired-code"
        | "invalid-phone"
        | "country-not-supported"
        | "verification-blocked";
    }>;

/** Proving a number can also fail in ways of its own, most of them while it is linked to an account. */
export type PhoneAuthFailure =
  | AuthenticationFailure
  | Readonly<{
      kind:
        | "passkey-required"
        | "already-linked"
        | "number-in-use"
        | "google-cancelled"
        | "google-rejected"
        | "google-account-mismatch"
        | "google-account-not-linked";
    }>;

export class AuthenticationError extends Error {
  override readonly name = "AuthenticationError";

  constructor(
    readonly failure: AuthenticationFailure,
    options?: ErrorOptions,
  ) {
    super(`Authentication failed: ${failure.kind}`, options);
  }
}

export class PhoneAuthError extends Error {
  override readonly name = "PhoneAuthError";

  constructor(
    readonly failure: PhoneAuthFailure,
    options?: ErrorOptions,
  ) {
    super(`Phone authentication failed: ${failure.kind}`, options);
  }
}

export function classifyAuthFailure(error: unknown): AuthenticationFailure {
  if (error instanceof ApiTransportError) {
    return { kind: error.failure === "invalid-response" ? "unavailable" : "network-unavailable" };
  }
  if (!(error instanceof ApiStatusError)) return { kind: "unavailable" };
  switch (error.errorCode) {
    case "account_deleting":
      return { kind: "account-deleting" };
    case "authentication_identity_conflict":
    case "credential_already_in_use":
    case "authentication_account_mismatch":
      return { kind: "conflict" };
    case "invalid_verification_code":
    case "invalid_code":
      return { kind: "invalid-code" };
    case "authentication_expired":
    case "session_expired":
    case "too_many_attempts":
      return { kind: "expired-code" };
    case "invalid_phone_number":
      return { kind: "invalid-phone" };
    case "verification_blocked":
      return {
        kind:
          error.envelope?.reason === "country_not_supported"
            ? "country-not-supported"
            : "verification-blocked",
      };
    default:
      return error.errorCode === "too_many_requests" || error.status === 429
        ? { kind: "rate-limited", retryAfterSeconds: secondsToWait(error.retryAfterSeconds) }
        : { kind: "unavailable" };
  }
}

/** Why the page could get no token, or could not sign in with one. */
export function failureOfCredentials(
  error: unknown,
): Readonly<{ kind: "network-unavailable" | "unavailable" }> {
  const isOffline = error instanceof CredentialError && error.failure === "network-unavailable";
  return { kind: isOffline ? "network-unavailable" : "unavailable" };
}

const DEFAULT_WAIT_SECONDS = 60;

export function secondsToWait(askedByService: number | null | undefined): number {
  return Math.max(0, askedByService ?? DEFAULT_WAIT_SECONDS);
}
