/*
 * Turns whatever a sign-in request threw into one of a closed set of failures that a page can tell
 * apart by `kind`. Sign-in errors are matched by their code first, and what is left falls through
 * to the rules shared with linking a number. An error that isn't an answer from the service ends
 * as offline or unavailable. The two error classes carry the resulting failure to the caller, with
 * the original error as an optional cause.
 */
import { ApiStatusError, errorCodeOf } from "@/renderer/platform/api/api-errors";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";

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

/**
 * Not a subclass of `AuthenticationError`, so an `instanceof` check for one doesn't match the
 * other, even where both hold the same kind.
 */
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
  switch (errorCodeOf(error)) {
    case "authentication_identity_conflict":
    case "credential_already_in_use":
    case "authentication_account_mismatch":
      return { kind: "conflict" };
    case "invalid_code":
      return { kind: "invalid-code" };
    // Matched here, before the status is looked at: a 429 with `too_many_attempts` means that the
    // code is spent, not that the person should wait.
    case "authentication_expired":
    case "too_many_attempts":
      return { kind: "expired-code" };
    default:
      return classifyProofFailure(error);
  }
}

/** What is the same whether the person signs in or links a number. */
export function classifyProofFailure(error: unknown): AuthenticationFailure {
  // Past this line the error has a status and a code to go by.
  if (!(error instanceof ApiStatusError)) return failureWithoutAnswer(error);
  switch (error.errorCode) {
    case "account_deleting":
      return { kind: "account-deleting" };
    case "invalid_verification_code":
      return { kind: "invalid-code" };
    case "session_expired":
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
      // Either sign is enough, so a bare 429 without a known code still counts as a rate limit.
      // Codes that nobody listed here end as unavailable.
      return error.errorCode === "too_many_requests" || error.status === 429
        ? { kind: "rate-limited", retryAfterSeconds: secondsToWait(error.retryAfterSeconds) }
        : { kind: "unavailable" };
  }
}

/** Why neither the service nor the identity service gave an answer that the page can use. */
export function failureWithoutAnswer(
  error: unknown,
): Readonly<{ kind: "network-unavailable" | "unavailable" }> {
  return { kind: isOfflineError(error) ? "network-unavailable" : "unavailable" };
}

const DEFAULT_WAIT_SECONDS = 60;

/**
 * No wait given becomes 60 seconds, a given 0 stays 0, and -5 becomes 0, so a countdown never
 * starts below zero.
 */
export function secondsToWait(askedByService: number | null | undefined): number {
  return Math.max(0, askedByService ?? DEFAULT_WAIT_SECONDS);
}
