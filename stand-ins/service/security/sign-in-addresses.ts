/*
 * Shows and changes an account's backup address and its sign-in address. A backup address must
 * first prove itself with a mailed code, while a sign-in address is chosen from those already
 * connected. Changes go through `change`, which also raises the account's revision, so that a
 * client with an outdated view of the addresses is refused.
 */
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse } from "@/stand-ins/service/routes";
import type { IdentityService } from "@/stand-ins/service/sign-in/identity-service";
import { type Codes, RESEND_SECONDS } from "./codes";
import type { Confirm } from "./confirmations";
import { hintAt, maskAddress } from "./mailboxes";

type Needs = Readonly<{
  routes: Routes;
  accounts: Accounts;
  identity: IdentityService;
  codes: Codes;
  confirm: Confirm;
}>;

/** The address that a person signs in with, and the one that helps when they can't get at it. */
export function addSignInAddresses({ routes, accounts, identity, codes, confirm }: Needs): void {
  /** How often each account's addresses have changed. */
  const revisions = new Map<Account, number>();
  // An account without an entry is at revision 0; the first change makes it 1.
  const revisionOf = (account: Account) => revisions.get(account) ?? 0;

  routes.on("GET api/v1/auth/backup-email", (request) => ({
    backup_email_hint: hintAt(accounts.signedIn(request), "backup_email"),
  }));
  routes.on("POST api/v1/auth/backup-email/send-code", (request) => {
    const account = accounts.signedIn(request);
    const { email } = readFields(request, { email: z.email() });
    // A backup equal to the sign-in address would be no help once that one is out of reach.
    if (email === account.email) refuse(422, "invalid_request");
    codes.send(purposeOf(account, email));
    return { backup_email_hint: maskAddress(email), retry_after_seconds: RESEND_SECONDS };
  });
  routes.on("POST api/v1/auth/backup-email", async (request) => {
    const account = accounts.signedIn(request);
    const { email, code } = readFields(request, { email: z.email(), code: z.string() });
    // Nobody has to confirm a change that can't happen.
    codes.check(purposeOf(account, email), code);
    await confirm(request, account);
    // Only after the confirmation, so that a refused one leaves the mailed code good for the next
    // try.
    codes.use(purposeOf(account, email));
    change(account, { backup_email: email });
    return { backup_email_hint: maskAddress(email) };
  });
  routes.on("DELETE api/v1/auth/backup-email", async (request) => {
    const account = accounts.signedIn(request);
    await confirm(request, account);
    change(account, { backup_email: null });
    return { removed: true };
  });

  // The client returns this `revision` as `expected_revision` when it picks another address.
  routes.on("GET api/v1/auth/primary-email", (request) => {
    const account = accounts.signedIn(request);
    return {
      revision: revisionOf(account),
      primary_email: account.email,
      accounts: account.connected_emails.map((handle) => ({
        handle,
        is_primary: handle === account.email,
        can_make_primary: handle !== account.email,
        will_swap_backup: handle === account.backup_email,
      })),
    };
  });
  routes.on("POST api/v1/auth/primary-email", async (request) => {
    const account = accounts.signedIn(request);
    const { account_handle: email, expected_revision } = readFields(request, {
      account_handle: z.string(),
      expected_revision: z.number(),
    });
    if (!account.connected_emails.includes(email)) refuse(409, "unknown_account");
    if (expected_revision !== revisionOf(account)) refuse(409, "sign_in_settings_changed");
    // Choosing the current address again asks for no confirmation, leaves the revision as it is
    // and gives no token.
    if (email === account.email) return { changed: false, firebase_custom_token: null };
    await confirm(request, account);
    const isSwap = email === account.backup_email;
    // Both values are read before the update. With a@ to sign in and b@ as backup, choosing b@
    // swaps them; choosing c@ keeps b@ as backup and drops a@ from both.
    change(account, { email, backup_email: isSwap ? account.email : account.backup_email });
    return { changed: true, firebase_custom_token: identity.issueCustomToken(account) };
  });

  // Setting an address without this would leave the revision behind, and an outdated
  // `expected_revision` would still pass.
  function change(account: Account, addresses: Partial<Pick<Account, "email" | "backup_email">>): void {
    accounts.update(account, addresses);
    revisions.set(account, revisionOf(account) + 1);
  }
}

/**
 * Contains the address, so the code proves just the one it was mailed to. The same code can't
 * store a different backup.
 */
function purposeOf({ id }: Account, email: string): string {
  return `back up ${id} ${email}`;
}
