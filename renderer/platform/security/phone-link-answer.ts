/*
 * Turns what the service says about linking a phone number into something a caller can act on.
 * `phoneLinkSchema` reads the answer to a code, and where that brings a custom token,
 * `signInWithLink` exchanges it for a new sign-in. Failures go through `toPhoneAuthError`, which
 * sorts them by the codes that linking has for itself and leaves the other ones to the sign-in
 * rules.
 */
import * as z from "zod/mini";
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import { someText, wireRecord } from "@/renderer/platform/api/wire-schemas";
import { isAbortError } from "@/renderer/platform/async/abort";
import {
  classifyProofFailure,
  failureWithoutAnswer,
  PhoneAuthError,
  type PhoneAuthFailure,
} from "@/renderer/platform/sign-in/auth-errors";
import type { TokenSignIn } from "@/renderer/platform/sign-in/sign-in-attempts";

/** Answers the code, and later the person's Google account. */
export const phoneLinkSchema = wireRecord({
  firebase_custom_token: z.optional(z.string()),
  is_new_user: z.optional(z.boolean()),
  google_required: z.optional(z.boolean()),
  google_url: z.optional(z.url()),
  google_state: z.optional(someText),
});

/** The account has another identity once the number is linked. */
export async function signInWithLink(
  auth: TokenSignIn,
  token: string | undefined,
  signal: AbortSignal,
): Promise<void> {
  // An empty token counts as a missing one, so the sign-in isn't attempted with either.
  if (!token) throw new PhoneAuthError({ kind: "unavailable" });
  signal.throwIfAborted();
  try {
    await auth.signInWithCustomToken(token, signal);
  } catch (cause) {
    // An abort keeps its own form: wrapped, it would look to callers like a failed sign-in.
    throw isAbortError(cause) ? cause : new PhoneAuthError(failureWithoutAnswer(cause), { cause });
  }
}

export function toPhoneAuthError(cause: unknown, signal: AbortSignal): unknown {
  // A cause that already has its kind would lose it if it were classified again. After an abort,
  // the cause passes through whatever it is.
  if (signal.aborted || isAbortError(cause) || cause instanceof PhoneAuthError) return cause;
  return new PhoneAuthError(classifyPhoneLinkFailure(cause), { cause });
}

/** Linking has refusals of its own, and some codes don't mean what they do while signing in. */
function classifyPhoneLinkFailure(error: unknown): PhoneAuthFailure {
  switch (errorCodeOf(error)) {
    case "sign_in_expired":
      return { kind: "expired-code" };
    case "google_account_mismatch":
      return { kind: "google-account-mismatch" };
    case "google_account_not_linked":
      return { kind: "google-account-not-linked" };
    case "google_sign_in_failed":
      return { kind: "google-rejected" };
    case "credential_already_in_use":
      return { kind: "number-in-use" };
    case "phone_already_linked":
      return { kind: "already-linked" };
    default:
      return classifyProofFailure(error);
  }
}
