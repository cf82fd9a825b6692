/*
 * Offers the further proofs that an incomplete sign-in still accepts, and carries the chosen one
 * through to a session. A choice either completes the proof at once or leads to a code step, whose
 * `verify` and `resend` work on the same attempt. Both ways end in `finish`, which asks for the
 * session. The closure remembers that a proof was accepted, so a retry after a failed session
 * skips the proof. Failures are reported to the owner of the attempt before they reach the caller.
 */
import { AuthenticationError, PhoneAuthError } from "./auth-errors";
import type { AttemptState, CodeStep, SignInAttempt, SignInAttempts } from "./sign-in-attempts";
import type { SignInMethod } from "./sign-in-wire";
import { isVerificationCode } from "./verification-code";

/** The further proof that an account with extra protection asks for after the phone's code. */
export type ConfirmationChoices = Readonly<{
  /** Passkeys first. */
  choices: readonly [ConfirmationChoice, ...ConfirmationChoice[]];
  /** Resolves to nothing once the person is signed in, or to the step of a code that was sent. */
  confirm(choice: ConfirmationChoice, signal: AbortSignal): Promise<ConfirmationCodeStep | undefined>;
}>;

export type ConfirmationChoice = Readonly<{
  method: Exclude<SignInMethod, "phone">;
  bindingId?: string;
  hint?: string;
}>;

export type ConfirmationCodeStep = Readonly<{
  hint: string;
  retryAfterSeconds: number;
  /** Resolves once the person is signed in. */
  verify(code: string, signal: AbortSignal): Promise<void>;
  resend(signal: AbortSignal): Promise<Readonly<{ retryAfterSeconds: number }>>;
}>;

export function createConfirmationChoices(
  attempts: Pick<SignInAttempts, "passkeys">,
  attempt: SignInAttempt,
  state: AttemptState,
  onFailure: (error: unknown) => void,
): ConfirmationChoices {
  // Taking the first one apart proves to the type checker that the list isn't empty.
  const [first, ...others] = listChoices(state, attempts.passkeys);
  // With no choice left, a passkey among the methods means that this device is what's lacking.
  // Otherwise the client has no way to go on.
  if (!first)
    throw new PhoneAuthError({
      kind: state.methods.includes("passkey") ? "passkey-required" : "unavailable",
    });
  // A proof can't be given twice, and the sign-in after it may have to be tried again.
  let isConfirmed = false;

  return {
    choices: [first, ...others],
    confirm: (choice, signal) =>
      reporting(async () => {
        const result = await prove(choice, signal);
        if (result?.kind === "code") return toCodeStep(choice, result.code);
        await finish(result?.state, signal);
        return undefined;
      }),
  };

  async function prove({ method, bindingId }: ConfirmationChoice, signal: AbortSignal) {
    // Nothing is returned once a proof was accepted, which `finish` takes as leave to go straight
    // to the session.
    return isConfirmed ? undefined : attempt.prove({ method, bindingId }, signal);
  }

  function toCodeStep(choice: ConfirmationChoice, sent: CodeStep): ConfirmationCodeStep {
    // Replaced by each code that is sent again, so `verify` checks against the newest one.
    let step = sent;
    return {
      hint: sent.hint ?? choice.hint ?? "",
      retryAfterSeconds: sent.retryAfterSeconds,
      verify: (code, signal) =>
        reporting(async () => {
          if (!isVerificationCode(code)) throw new AuthenticationError({ kind: "invalid-code" });
          await finish(isConfirmed ? undefined : await step.verify(code, signal), signal);
        }),
      resend: (signal) =>
        reporting(async () => {
          const result = await prove(choice, signal);
          // Asking for another code can reveal that the attempt is already verified, for example
          // when the answer to an earlier check was lost. Then the person is signed in instead,
          // and the old wait is returned.
          if (result?.kind === "code") step = result.code;
          else await finish(result?.state, signal);
          return { retryAfterSeconds: step.retryAfterSeconds };
        }),
    };
  }

  async function finish(proved: AttemptState | undefined, signal: AbortSignal): Promise<void> {
    if (proved && !proved.complete) throw new AuthenticationError({ kind: "unavailable" });
    // Set before the session is asked for: if that fails, the next try must not repeat the proof.
    isConfirmed = true;
    await attempt.session(signal);
  }

  function reporting<Result>(work: () => Promise<Result>): Promise<Result> {
    // Only a side channel: the caller still gets the same error.
    return work().catch((error: unknown) => {
      onFailure(error);
      throw error;
    });
  }
}

/**
 * Gives one choice for each binding of a method, or a bare one if it has none: two mail addresses
 * make two choices. The sort moves passkeys to the front and, being stable, keeps the order of the
 * rest.
 */
function listChoices({ methods, bindings }: AttemptState, hasPasskeyDevice: boolean): ConfirmationChoice[] {
  return methods
    .flatMap((method): ConfirmationChoice[] => {
      if (method === "phone" || (method === "passkey" && !hasPasskeyDevice)) return [];
      const targets = bindings.filter((binding) => binding.method === method);
      return targets.length > 0
        ? targets.map(({ id, hint }) => ({ method, bindingId: id, hint }))
        : [{ method }];
    })
    .sort((one, other) => Number(other.method === "passkey") - Number(one.method === "passkey"));
}
