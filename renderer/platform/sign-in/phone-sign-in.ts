/*
 * Signs a person in by a texted code while holding at most one current attempt in the closure.
 * `sendCode` puts an attempt there, and `verifyCode` checks the code against it and keeps the
 * verified state. A complete state leads to the session, an incomplete one to texting or to a
 * further confirmation. An expired code clears the attempt wherever it comes up, so the next
 * `sendCode` begins afresh.
 */
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { AuthenticationError, PhoneAuthError } from "./auth-errors";
import { type ConfirmationChoices, createConfirmationChoices } from "./confirmation-choices";
import type { PhoneNumber } from "./phone-number";
import type { AttemptState, CodeStep, SignInAttempt, SignInAttempts } from "./sign-in-attempts";
import { isVerificationCode } from "./verification-code";

export type PhoneSignIn = Readonly<{
  sendCode(phone: PhoneNumber, signal?: AbortSignal): Promise<Readonly<{ retryAfterSeconds: number }>>;
  verifyCode(phone: PhoneNumber, code: string, signal?: AbortSignal): Promise<PhoneSignInResult>;
}>;

export type PhoneSignInResult =
  | Readonly<{ kind: "signed-in" }>
  | Readonly<{ kind: "texting"; veskPhoneNumber?: PhoneNumber }>
  | Readonly<{ kind: "confirm"; confirmation: ConfirmationChoices }>;

export function createPhoneSignIn(attempts: SignInAttempts, offersTexting = false): PhoneSignIn {
  let current:
    | { phone: PhoneNumber; attempt: SignInAttempt; step: CodeStep; state?: AttemptState }
    | undefined;

  return {
    sendCode: (phone, signal = NEVER_ABORTED) => sendCode(phone, signal).catch(dropAndRethrow),
    verifyCode: (phone, code, signal = NEVER_ABORTED) =>
      verifyCode(phone, code, signal).catch(dropAndRethrow),
  };

  async function sendCode(phone: PhoneNumber, signal: AbortSignal) {
    // The same number goes on with its attempt as long as no code was accepted. Another number, or
    // a verified attempt, needs a new one.
    let attempt = current?.phone === phone && !current.state ? current.attempt : undefined;
    // An attempt whose check got no answer may already be verified, so a new code can't build on
    // it.
    if (!attempt || attempt.isUnclear()) attempt = await attempts.begin(signal);
    const result = await attempt.prove({ method: "phone", subject: phone }, signal);
    if (result.kind !== "code") throw new AuthenticationError({ kind: "unavailable" });
    // Until then, the code that was sent before still counts.
    current = { phone, attempt, step: result.code };
    return { retryAfterSeconds: result.code.retryAfterSeconds };
  }

  async function verifyCode(
    phone: PhoneNumber,
    code: string,
    signal: AbortSignal,
  ): Promise<PhoneSignInResult> {
    if (!isVerificationCode(code)) throw new PhoneAuthError({ kind: "invalid-code" });
    // Held on to because another `sendCode` may replace `current` during the awaits below.
    const checked = current;
    // Also the answer when no code was sent at all, as `checked` is then undefined.
    if (checked?.phone !== phone) throw new AuthenticationError({ kind: "expired-code" });
    // A code is used up by its check, and a later step may have to be tried again.
    checked.state ??= await checked.step.verify(code, signal);
    const { attempt, state } = checked;
    // The session may fail after this. The state stays on `checked`, so calling again with a
    // well-formed code goes straight to the session.
    if (state.complete) {
      await attempt.session(signal);
      // The page outlives the session, and has no further use for the token.
      if (current === checked) current = undefined;
      return { kind: "signed-in" };
    }
    if (offersTexting) return { kind: "texting", ...(await attempt.text(signal)) };
    return {
      kind: "confirm",
      confirmation: createConfirmationChoices(attempts, attempt, state, dropIfExpired),
    };
  }

  // Other failures keep the attempt, so a mistyped code or a lost connection can be tried again.
  // The confirmation choices report here too.
  function dropIfExpired(error: unknown): void {
    if (error instanceof AuthenticationError && error.failure.kind === "expired-code") current = undefined;
  }

  function dropAndRethrow(error: unknown): never {
    dropIfExpired(error);
    throw error;
  }
}
