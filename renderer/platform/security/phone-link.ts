/*
 * Links a phone number to the signed-in account: `sendCode` has a code sent, and `verifyCode`
 * hands it in and either finishes or returns a continuation for a step at Google. Both use `post`,
 * which adds the account's token, and `verifyCode` goes through `sendGuarded`, so that the check
 * can be sent again with a confirmation. The PKCE challenge goes to the service with the code,
 * while its verifier travels on into the continuation.
 */
import * as z from "zod/mini";
import { loadProfile } from "@/renderer/platform/account/user-profile";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { type Credentials, createAuthenticatedClient, withToken } from "@/renderer/platform/api/credentials";
import { isAbortError, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { failureWithoutAnswer, PhoneAuthError, secondsToWait } from "@/renderer/platform/sign-in/auth-errors";
import type { OAuthBrowser } from "@/renderer/platform/sign-in/oauth-browser";
import type { PhoneNumber } from "@/renderer/platform/sign-in/phone-number";
import type { PhoneSignals } from "@/renderer/platform/sign-in/phone-signals";
import type { TokenSignIn } from "@/renderer/platform/sign-in/sign-in-attempts";
import { isVerificationCode } from "@/renderer/platform/sign-in/verification-code";
import type { AskToConfirm } from "./confirmation";
import { createGoogleContinuation, type GoogleContinuation } from "./google-continuation";
import { phoneLinkSchema, signInWithLink, toPhoneAuthError } from "./phone-link-answer";
import { sendGuarded } from "./send-guarded";

/** Links a number to the account, in the steps in which a person signs in with one. Fails with `PhoneAuthError`. */
export type PhoneLink = Readonly<{
  sendCode(phone: PhoneNumber, signal?: AbortSignal): Promise<Readonly<{ retryAfterSeconds: number }>>;
  verifyCode(phone: PhoneNumber, code: string, signal?: AbortSignal): Promise<PhoneLinkResult>;
}>;

export type PhoneLinkResult = Readonly<
  { kind: "signed-in" } | { kind: "google-required"; continuation: GoogleContinuation }
>;

export function createPhoneLinkService(
  /** Without a token: the step with Google has none. */
  api: ApiClient,
  credentials: Credentials,
  auth: TokenSignIn,
  browser: OAuthBrowser,
  signals: PhoneSignals | undefined,
  broker: AskToConfirm,
): PhoneLink {
  const phoneCredentials: Credentials = {
    // Token failures are classified here, so `toPhoneAuthError` later passes them on as they are.
    // Aborts stay aborts.
    getToken: (signal, refused) =>
      credentials.getToken(signal, refused).catch((cause: unknown) => {
        throw isAbortError(cause) ? cause : new PhoneAuthError(failureWithoutAnswer(cause), { cause });
      }),
  };

  return {
    async sendCode(phone, signal = NEVER_ABORTED) {
      signal.throwIfAborted();
      // Without signals, `dispatch_id` is undefined and the code is requested all the same.
      const dispatchId = await signals?.dispatch(signal);
      const sent = await post(
        "send-code",
        { phone_number: phone, dispatch_id: dispatchId },
        sentSchema,
        signal,
      ).catch((error: unknown) => {
        throw toPhoneAuthError(error, signal);
      });
      // The service can answer properly and still not have sent anything.
      if (!sent.sent) throw new PhoneAuthError({ kind: "unavailable" });
      return { retryAfterSeconds: secondsToWait(sent.retry_after_seconds) };
    },
    async verifyCode(phone, code, signal = NEVER_ABORTED) {
      // Checked first, so a malformed code such as five digits costs no token and no request.
      if (!isVerificationCode(code)) throw new PhoneAuthError({ kind: "invalid-code" });
      signal.throwIfAborted();
      // One pair for all sendings: a repeat with a confirmation must carry the same challenge, or
      // the verifier kept for Google would no longer match it.
      const { verifier, challenge } = await browser.pkce();
      const change = { phone_number: phone, code, code_challenge: challenge };
      // Where the answer was lost but the profile shows the number, an empty object takes its
      // place. It asks for neither Google nor a token, so the link ends as signed in.
      const answer = await sendGuarded(
        (confirmation) => post("check-code", { ...change, ...confirmation }, phoneLinkSchema, signal),
        broker,
        signal,
        (error) => toPhoneAuthError(error, signal),
        async () => ((await isLinked(phone, signal)) ? {} : undefined),
      );
      if (!answer.google_required) {
        // Without a token no new sign-in takes place, and the link is done.
        if (answer.firebase_custom_token) await signInWithLink(auth, answer.firebase_custom_token, signal);
        return { kind: "signed-in" };
      }
      const { google_url: url, google_state: state } = answer;
      // Half a step can't be continued: it takes both the page to open and the state to send back.
      if (!url || !state) throw new PhoneAuthError({ kind: "google-rejected" });
      const details = { url, state, verifier, isNewUser: answer.is_new_user ?? false };
      return {
        kind: "google-required",
        continuation: createGoogleContinuation(api, auth, browser, details, (during) =>
          isLinked(phone, during),
        ),
      };
    },
  };

  async function isLinked(phone: PhoneNumber, signal: AbortSignal): Promise<boolean> {
    const { phoneNumber } = await loadProfile(createAuthenticatedClient(api, phoneCredentials), signal);
    // The comparison is exact, so a profile without a number or with another one counts as not
    // linked.
    return phoneNumber === phone;
  }

  async function post<Output>(
    step: string,
    body: object,
    response: z.core.$ZodType<Output>,
    signal: AbortSignal,
  ): Promise<Output> {
    const path = `api/v1/auth/phone/link/${step}`;
    return withToken(phoneCredentials, signal, (token) =>
      api.send({ method: "POST", path, body, token, response, signal }),
    );
  }
}

const sentSchema = z.object({ sent: z.boolean(), retry_after_seconds: z.nullish(z.number()) });
