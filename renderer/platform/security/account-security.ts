import * as z from "zod/mini";
import type { ApiClient, ApiRequest } from "@/renderer/platform/api/api-client";
import { nullishAsUndefined, someText } from "@/renderer/platform/api/wire-schemas";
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
    async backupEmail(signal) {
      const response = z.object({ backup_email_hint: nullishAsUndefined(someText) });
      return (await send({ method: "GET", path: PATH, response, signal })).backup_email_hint;
    },
    async sendBackupEmailCode(email, signal) {
      const response = z.object({ backup_email_hint: someText, retry_after_seconds: z.nullish(z.number()) });
      const path = `${PATH}/send-code`;
      const sent = await send({ method: "POST", path, body: { email }, response, signal }, "invalid-email");
      return { hint: sent.backup_email_hint, retryAfterSeconds: secondsToWait(sent.retry_after_seconds) };
    },
    async setBackupEmail(email, code, signal) {
      const response = z.object({ backup_email_hint: someText });
      const attempt = async (proof?: ConfirmationProof) => {
        const body = { email, code, ...writeConfirmation(proof) };
        try {
          return await send({ method: "POST", path: PATH, body, response, signal });
        } catch (error) {
          throw isRefusedCode(error, proof) ? new ConfirmationRefusedError(error) : error;
        }
      };
      return (await runWithConfirmation(attempt, broker, signal)).backup_email_hint;
    },
    async removeBackupEmail(signal) {
      const response = z.object({ removed: z.literal(true) });
      const attempt = (proof?: ConfirmationProof) =>
        send({ method: "DELETE", path: PATH, body: writeConfirmation(proof), response, signal });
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
      await send({ method: "DELETE", path: "api/v1/auth/sessions", response, signal });
    },
  };

  async function send<Output>(
    request: ApiRequest<Output> & Readonly<{ signal: AbortSignal }>,
    invalidRequest: AccountSecurityFailure = "unavailable",
  ): Promise<Output> {
    try {
      return await api.send(request);
    } catch (error) {
      throw request.signal.aborted ? error : toAccountSecurityError(error, invalidRequest);
    }
  }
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
