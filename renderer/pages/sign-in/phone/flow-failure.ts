/*
 * Turns what goes wrong in the phone flow into one small set of kinds, and those kinds into text
 * for the person and reasons for analytics. A thrown error becomes a failure once, in
 * `toFlowFailure`; from then on the code looks only at `kind`. The reasons are coarser than the
 * texts: a blocked verification and an unsupported country are reported alike.
 */
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  AuthenticationError,
  PhoneAuthError,
  type PhoneAuthFailure,
} from "@/renderer/platform/sign-in/auth-errors";

/** `number-refused` is the flow's own verdict on what can't be a number. All others are the service's. */
export type FlowFailure = PhoneAuthFailure | Readonly<{ kind: "number-refused"; callingCode: string }>;

/**
 * Only the two known error classes carry a `failure`. Anything else thrown, even a value that
 * isn't an error, becomes `unavailable` and gets the generic text.
 */
export function toFlowFailure(error: unknown): PhoneAuthFailure {
  return error instanceof PhoneAuthError || error instanceof AuthenticationError
    ? error.failure
    : { kind: "unavailable" };
}

/**
 * `satisfies` demands a key for every kind of service failure, so a new kind doesn't compile until
 * it has a text here. `as const` keeps the exact keys, which the lookup in `rendererCopy` needs
 * for its types.
 */
const KEYS = {
  "account-deleting": "auth.error.account_deleting",
  "invalid-phone": "auth.error.phone.invalid",
  "invalid-code": "auth.error.code.incorrect",
  "expired-code": "auth.error.code.expired",
  "rate-limited": "auth.error.attempts",
  "verification-blocked": "auth.error.verification_unavailable",
  "country-not-supported": "auth.error.phone.country_not_supported",
  "google-cancelled": "auth.error.google.cancelled",
  "google-rejected": "auth.error.google.rejected",
  "google-account-mismatch": "auth.error.google.mismatch_retry",
  "google-account-not-linked": "auth.error.google.not_linked",
  "passkey-required": "auth.passkey.sign_in.required",
  conflict: "auth.methods.conflict",
  "number-in-use": "auth.error.phone.in_use",
  "network-unavailable": "auth.error.network_unavailable",
  "already-linked": "common.error.generic.desc",
  unavailable: "common.error.generic.desc",
} as const satisfies Record<PhoneAuthFailure["kind"], string>;

/**
 * No failure gives no text. `number-refused` has no entry in `KEYS`, since its text is a function
 * that needs the calling code: "49" is shown as "+49".
 */
export function flowFailureText(failure: FlowFailure | undefined): string | undefined {
  if (failure?.kind !== "number-refused") return failure && rendererCopy[KEYS[failure.kind]];
  return rendererCopy["auth.error.phone.invalid_for_code"]({ code: `+${failure.callingCode}` });
}

/** What analytics calls a failed send. Any other is "unavailable". */
export const SEND_FAILURE_REASONS: Partial<Record<FlowFailure["kind"], string>> = {
  "account-deleting": "account_deleting",
  "invalid-phone": "invalid_phone_number",
  "rate-limited": "rate_limited",
  "verification-blocked": "verification_blocked",
  "country-not-supported": "verification_blocked",
  "network-unavailable": "network_unavailable",
  "number-in-use": "number_in_use",
};
