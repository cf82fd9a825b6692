/*
 * Makes the check that other routes await before they change an account, and the route that sends
 * a code for it. A request passes with a signature by one of the account's passkeys or with a code
 * sent to one of its mailboxes. Without either it is refused, and told which ways are open.
 */
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, ServiceRefusal, type ServiceRequest } from "@/stand-ins/service/routes";
import { type Codes, RESEND_SECONDS } from "./codes";
import { hintAt, MAILBOXES, type Mailbox } from "./mailboxes";
import { type Passkeys, signedCredentialField } from "./passkeys";

/** Refuses a guarded change until the request proves that the account's owner wants it. Protected accounts guard all. */
export type Confirm = (request: ServiceRequest, account: Account, isGuarded?: boolean) => Promise<void>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts; codes: Codes; passkeys: Passkeys }>;

const proofField = z.optional(
  z.union([
    z.object({ passkey: signedCredentialField }),
    z.object({ via: z.enum(MAILBOXES), code: z.string() }),
  ]),
);

export function addConfirmations({ routes, accounts, codes, passkeys }: Needs): Confirm {
  routes.on("POST api/v1/auth/confirmation/send-code", (request) => {
    const account = accounts.signedIn(request);
    const { via } = readFields(request, { via: z.enum(MAILBOXES) });
    // An account without an address there is refused here, before a code exists for it.
    const hint = hintAt(account, via) ?? refuse(409, "confirmation_unavailable");
    codes.send(purposeOf(account, via));
    return { hint, retry_after_seconds: RESEND_SECONDS };
  });

  return async (request, account, isGuarded = false) => {
    // An account that isn't protected passes without its body being read, unless the caller guards
    // this change for everyone.
    if (!account.is_protected && !isGuarded) return;
    const { confirmation } = readFields(request, { confirmation: proofField });
    if (!confirmation) throw new ServiceRefusal(403, whatConfirms(account));
    if ("passkey" in confirmation) {
      // The spread comes first, so that the new `error_code` wins and details such as `reason`
      // stay. Errors that aren't refusals go on unchanged.
      await passkeys.prove(managing(account), confirmation.passkey, account).catch((error: unknown) => {
        if (!(error instanceof ServiceRefusal)) throw error;
        throw new ServiceRefusal(403, { ...error.envelope, error_code: "confirmation_unavailable" });
      });
    } else {
      const purpose = purposeOf(account, confirmation.via);
      // Used up at once, so one code confirms one change. A wrong one throws in `check` and never
      // reaches `use`.
      codes.check(purpose, confirmation.code);
      codes.use(purpose);
    }
  };

  function whatConfirms(account: Account) {
    // An account with only a sign-in address and no passkey gets `methods: ["sign_in_email"]` and
    // null as its backup hint.
    const mailboxes = MAILBOXES.filter((mailbox) => hintAt(account, mailbox));
    return {
      error_code: "confirmation_required",
      methods: [...(passkeys.of(account).length > 0 ? ["passkey"] : []), ...mailboxes],
      sign_in_email_hint: hintAt(account, "sign_in_email"),
      backup_email_hint: hintAt(account, "backup_email"),
    };
  }
}

/** For a signature that confirms a change, or removes a passkey. */
export function managing({ id }: Account): string {
  return `manage ${id}`;
}

/** For a signature that shows a password of the vault. */
export function revealing({ id }: Account): string {
  return `reveal ${id}`;
}

/**
 * The mailbox is part of it, so a code sent to the backup address doesn't pass as one for the
 * sign-in address.
 */
function purposeOf({ id }: Account, mailbox: Mailbox): string {
  return `confirm ${id} ${mailbox}`;
}
