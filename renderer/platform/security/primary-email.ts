/*
 * Reads which connected e-mail account a person signs in with, and changes it. `choose` sends the
 * handle and the revision through `sendGuarded`, which may ask for a confirmation; if something
 * changed, the custom token in the answer must then be used to sign in. `read` serves callers and
 * also `choose`, which looks there whether a change whose answer was lost has happened. Refusals
 * of a change become a `PrimaryEmailChangeError`.
 */
import * as z from "zod/mini";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";
import {
  nullishAsUndefined,
  skipUnreadableEntries,
  someText,
  wireRecord,
} from "@/renderer/platform/api/wire-schemas";
import type { TokenSignIn } from "@/renderer/platform/sign-in/sign-in-attempts";
import type { AskToConfirm } from "./confirmation";
import { sendGuarded } from "./send-guarded";

export type PrimaryEmailService = Readonly<{
  /** Nothing where the service doesn't offer the choice. */
  read(signal: AbortSignal): Promise<PrimaryEmailState | undefined>;
  /** `expectedRevision` is that of the state which the person chose from. Fails with `PrimaryEmailChangeError`. */
  choose(handle: string, expectedRevision: number, signal: AbortSignal): Promise<void>;
}>;

/** Which of the connected e-mail accounts the person signs in with. */
export type PrimaryEmailState = Readonly<{
  /**
   * Callers hand it back to `choose`, which sends it as `expected_revision`.
   */
  revision: number;
  primaryEmail?: string;
  accounts: readonly Readonly<{
    handle: string;
    isPrimary: boolean;
    canMakePrimary: boolean;
    /** The backup address and the one to sign in with would change places. */
    willSwapBackup: boolean;
  }>[];
}>;

export class PrimaryEmailChangeError extends Error {
  override readonly name = "PrimaryEmailChangeError";

  constructor(
    readonly reason: "settings-changed" | "reconnect" | "sign-in-again" | "unavailable",
    options?: ErrorOptions,
  ) {
    super(`Could not change sign-in email: ${reason}`, options);
  }
}

const PATH = "api/v1/auth/primary-email";

export function createPrimaryEmailService(
  api: ApiClient,
  auth: TokenSignIn,
  broker: AskToConfirm,
): PrimaryEmailService {
  return {
    read,
    async choose(handle, expectedRevision, signal) {
      const choice = { account_handle: handle, expected_revision: expectedRevision };
      const { changed, firebase_custom_token: token } = await sendGuarded(
        (confirmation) =>
          api.send({
            method: "POST",
            path: PATH,
            body: { ...choice, ...confirmation },
            response: changeSchema,
            signal,
          }),
        broker,
        signal,
        toChangeError,
        async () => {
          // If the account is found as primary, the change has happened, but the lost answer took
          // the token with it. The result made up here therefore has none, and the check below
          // ends in `sign-in-again`.
          const listed = (await read(signal))?.accounts.find((account) => account.handle === handle);
          return listed?.isPrimary ? { changed: true, firebase_custom_token: undefined } : undefined;
        },
      );
      // Nothing changed, so the present sign-in holds and a token would be ignored.
      if (!changed) return;
      if (!token) throw new PrimaryEmailChangeError("sign-in-again");
      // The last point at which an abort by this signal stops the sign-in.
      signal.throwIfAborted();
      try {
        // The new identity ends this session, and its signal must not end the sign-in.
        await auth.signInWithCustomToken(token);
      } catch (cause) {
        // The change itself stands by now, so whatever goes wrong here leaves signing in again as
        // the way out.
        throw new PrimaryEmailChangeError("sign-in-again", { cause });
      }
    },
  };

  async function read(signal: AbortSignal): Promise<PrimaryEmailState | undefined> {
    try {
      return await api.send({ method: "GET", path: PATH, response: primaryEmailSchema, signal });
    } catch (error) {
      // Both mean that the choice isn't offered, which is an answer and not a failure. The look in
      // `choose` then finds no account and reports no change.
      if (hasStatus(error, 403, 404)) return undefined;
      throw error;
    }
  }
}

function toChangeError(cause: unknown): PrimaryEmailChangeError {
  switch (errorCodeOf(cause)) {
    case "sign_in_settings_changed":
      return new PrimaryEmailChangeError("settings-changed", { cause });
    case "email_identity_unavailable":
    case "unknown_account":
      return new PrimaryEmailChangeError("reconnect", { cause });
    default:
      // A 401 calls for a new sign-in, unless one of the codes above has matched first.
      return new PrimaryEmailChangeError(hasStatus(cause, 401) ? "sign-in-again" : "unavailable", { cause });
  }
}

const changeSchema = z.object({ changed: z.boolean(), firebase_custom_token: nullishAsUndefined(someText) });

const primaryEmailSchema = wireRecord({
  revision: z.int().check(z.nonnegative()),
  primaryEmail: z.optional(z.string()),
  accounts: skipUnreadableEntries(
    "primary_email.accounts",
    wireRecord({
      handle: z.string(),
      isPrimary: z.boolean(),
      canMakePrimary: z.boolean(),
      willSwapBackup: z.boolean(),
    }),
  ),
});
