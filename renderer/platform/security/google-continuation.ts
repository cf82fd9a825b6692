/*
 * Finishes linking a phone number by having the person authorize in a browser window and sending
 * the resulting code to the service. One run goes through the window, then `verify`, then a
 * sign-in with the token from the answer. Two flags shared by the closure guard it: `isRunning`
 * keeps a second run out while one is under way, and `isLive` turns false once an answer has used
 * the step up.
 */
import type * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { isAbortError } from "@/renderer/platform/async/abort";
import { PhoneAuthError } from "@/renderer/platform/sign-in/auth-errors";
import { type OAuthBrowser, ProviderSignInError } from "@/renderer/platform/sign-in/oauth-browser";
import type { TokenSignIn } from "@/renderer/platform/sign-in/sign-in-attempts";
import { phoneLinkSchema, signInWithLink, toPhoneAuthError } from "./phone-link-answer";

/** The number is linked only once the person has also continued with the account's Google identity. */
export type GoogleContinuation = Readonly<{
  isNewUser: boolean;
  /** Whether another try makes sense. It changes with a failure. */
  isLive: boolean;
  /** Opens a window, so it comes inside the person's click. */
  continue(signal: AbortSignal): Promise<void>;
}>;

type Details = Readonly<{ url: string; state: string; verifier: string; isNewUser: boolean }>;

/** The profile tells so, where the answer was lost. */
const LINKED: z.output<typeof phoneLinkSchema> = {};

export function createGoogleContinuation(
  api: ApiClient,
  auth: TokenSignIn,
  browser: OAuthBrowser,
  { url, state, verifier, isNewUser }: Details,
  isLinked: (signal: AbortSignal) => Promise<boolean>,
): GoogleContinuation {
  let isLive = true;
  let isRunning = false;

  return {
    isNewUser,
    get isLive() {
      return isLive;
    },
    async continue(signal) {
      if (!isLive || isRunning) throw new PhoneAuthError({ kind: "unavailable" });
      isRunning = true;
      // Comes before the first await, since a window opened later might no longer count as part of
      // the click.
      const reservation = browser.reserve();
      try {
        // A failure here leaves `isLive` true, as the code hasn't been sent to the service yet.
        const code = await reservation.authorize(url, state, signal).catch((error: unknown) => {
          throw signal.aborted ? error : toGoogleFailure(error);
        });
        const answer = await verify(code, signal);
        if (answer.google_required) throw new PhoneAuthError({ kind: "unavailable" });
        // `LINKED` is told apart by identity. It holds no token, so there is nothing to sign in
        // with.
        if (answer !== LINKED) await signInWithLink(auth, answer.firebase_custom_token, signal);
      } finally {
        isRunning = false;
        reservation.close();
      }
    },
  };

  async function verify(code: string, signal: AbortSignal) {
    try {
      const answer = await settleChange(
        () =>
          api.send({
            method: "POST",
            path: "api/v1/auth/phone/google-verify",
            body: { state, code, code_verifier: verifier },
            response: phoneLinkSchema,
            signal,
          }),
        async () => ((await isLinked(signal)) ? LINKED : undefined),
        signal,
      );
      // Stays false even if the sign-in that follows fails.
      isLive = false;
      return answer;
    } catch (cause) {
      // Any answer has used the step up.
      isLive = signal.aborted || isOfflineError(cause);
      // After an abort or an offline error another try is allowed, because no answer is known to
      // have arrived.
      throw toPhoneAuthError(cause, signal);
    }
  }
}

function toGoogleFailure(cause: unknown): unknown {
  // The caller's own abort was passed on before this, so an abort seen here came from elsewhere.
  if (isAbortError(cause)) return new PhoneAuthError({ kind: "google-cancelled" }, { cause });
  if (!(cause instanceof ProviderSignInError)) return cause;
  return new PhoneAuthError(
    { kind: cause.failure === "rejected" ? "google-rejected" : "unavailable" },
    { cause },
  );
}
