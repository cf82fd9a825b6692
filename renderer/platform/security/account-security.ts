import * as z from "zod/mini";
import type { ApiClient, ApiRequest } from "@/renderer/platform/api/api-client";
import { CredentialError } from "@/renderer/platform/api/credentials";
import { repeatUntilSettled, settleChange } from "@/renderer/platform/api/settle-change";
import { nullishAsUndefined, someText } from "@/renderer/platform/api/wire-schemas";
import { isAbortError } from "@/renderer/platform/async/abort";
import { secondsToWait } from "@/renderer/platform/sign-in/auth-errors";
import {
  AccountSecurityError,
  type AccountSecurityFailure,
  toAccountSecurityError,
} from "./account-security-errors";
import {
  type AskToConfirm,
  type ConfirmationMailbox,
  type ConfirmationProof,
  ConfirmationRefusedError,
  runWithConfirmation,
} from "./confirmation";
import { writeConfirmation, writeMailbox } from "./confirmation-wire";

/** Where a code went, and how long until another may follow. */
export type SentCode = Readonly<{ hint: string; retryAfterSeconds: number }>;

/** Everything here fails with `AccountSecurityError`, or with an abort when the person doesn't confirm. */
export type AccountSecurity = Readonly<{
  /** A hint at the address, if there is one. */
  backupEmail(signal: AbortSignal): Promise<string | undefined>;
  sendBackupEmailCode(email: string, signal: AbortSignal): Promise<SentCode>;
  /** Gives the hint at the new address. */
  setBackupEmail(email: string, code: string, signal: AbortSignal): Promise<string>;
  removeBackupEmail(signal: AbortSignal): Promise<void>;
  sendConfirmationCode(via: ConfirmationMailbox, signal: AbortSignal): Promise<SentCode>;
  /** Ends every session of the account, this one included. */
  signOutEverywhere(signal: AbortSignal): Promise<void>;
}>;

const PATH = "api/v1/auth/backup-email";

export function createAccountSecurity(api: ApiClient, broker: AskToConfirm): AccountSecurity {
  return {
    backupEmail,
    async sendBackupEmailCode(email, signal) {
      const response = z.object({ backup_email_hint: someText, retry_after_seconds: z.nullish(z.number()) });
      const path = `${PATH}/send-code`;
      const sent = await send({ method: "POST", path, body: { email }, response, signal }, "invalid-email");
      return { hint: sent.backup_email_hint, retryAfterSeconds: secondsToWait(sent.retry_after_seconds) };
    },
    async setBackupEmail(email, code, signal) {
      const response = z.object({ backup_email_hint: someText });
      // Whoever has an address already removes it first.
      const settle = settleBy(signal, (hint) => (hint ? { backup_email_hint: hint } : undefined));
      const attempt = async (proof?: ConfirmationProof) => {
        const body = { email, code, ...writeConfirmation(proof) };
        try {
          return await send({ method: "POST", path: PATH, body, response, signal }, "unavailable", settle);
        } catch (error) {
          throw isRefusedCode(error, proof) ? new ConfirmationRefusedError(error) : error;
        }
      };
      return (await runWithConfirmation(attempt, broker, signal)).backup_email_hint;
    },
    async removeBackupEmail(signal) {
      const response = z.object({ removed: z.literal(true) });
      const settle = settleBy(signal, (hint) => (hint ? undefined : ({ removed: true } as const)));
      const attempt = (proof?: ConfirmationProof) => {
        const body = writeConfirmation(proof);
        return send({ method: "DELETE", path: PATH, body, response, signal }, "unavailable", settle);
      };
      await runWithConfirmation(attempt, broker, signal);
    },
    async sendConfirmationCode(via, signal) {
      const response = z.object({ hint: someText, retry_after_seconds: z.nullish(z.number()) });
      const path = "api/v1/auth/confirmation/send-code";
      const sent = await send({ method: "POST", path, body: { via: writeMailbox(via) }, response, signal });
      return { hint: sent.hint, retryAfterSeconds: secondsToWait(sent.retry_after_seconds) };
    },
    async signOutEverywhere(signal) {
      const response = z.object({ signed_out: z.literal(true) });
      const request = { method: "DELETE", path: "api/v1/auth/sessions", response, signal } as const;
      await send(request, "unavailable", (change) =>
        repeatUntilSettled(() => change().catch((error) => unlessSignedOut(error, signal)), signal),
      );
    },
  };

  async function backupEmail(signal: AbortSignal): Promise<string | undefined> {
    const response = z.object({ backup_email_hint: nullishAsUndefined(someText) });
    return (await send({ method: "GET", path: PATH, response, signal })).backup_email_hint;
  }

  /** Codes and signatures count once, so where an answer was lost, the account tells by its address what it was. */
  function settleBy<Output extends object>(
    signal: AbortSignal,
    answerFor: (hint: string | undefined) => Output | undefined,
  ): Settle<Output> {
    return (change) => settleChange(change, async () => answerFor(await backupEmail(signal)), signal);
  }

  async function send<Output>(
    request: ApiRequest<Output> & Readonly<{ signal: AbortSignal }>,
    invalidRequest: AccountSecurityFailure = "unavailable",
    settle: Settle<Output> = (change) => change(),
  ): Promise<Output> {
    try {
      return await settle(() => api.send(request));
    } catch (error) {
      throw request.signal.aborted ? error : toAccountSecurityError(error, invalidRequest);
    }
  }
}

type Settle<Output> = (change: () => Promise<Output>) => Promise<Output>;

/**
 * The identity service ends a person's sign-ins all at once, so the end of this one tells of the others'. Where another
 * request hears of it first, this one gets no token any more, while the session still waits for it.
 */
function unlessSignedOut(error: unknown, signal: AbortSignal) {
  const isRejected = error instanceof CredentialError && error.failure === "credentials-rejected";
  if (isRejected || (isAbortError(error) && !signal.aborted)) return { signed_out: true } as const;
  throw error;
}

/**
 * Whether the new address's own code was wrong. Beside a mailed proof the service's words are the same for either
 * code, and then the one just typed may be tried again.
 */
function isRefusedCode(error: unknown, proof: ConfirmationProof | undefined): boolean {
  return (
    proof !== undefined &&
    "passkey" in proof &&
    error instanceof AccountSecurityError &&
    error.failure === "invalid-code"
  );
}
