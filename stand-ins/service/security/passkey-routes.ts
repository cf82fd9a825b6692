/*
 * Lets a signed-in person list, add and remove passkeys, and get the challenge for a signature.
 * Adding and signing each take two requests: one makes a challenge for a purpose, and the next
 * must bring an answer to a challenge of that same purpose. The purpose names the account, which
 * ties both requests to one person.
 */
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";
import { type Confirm, managing, revealing } from "./confirmations";
import { newCredentialField, type Passkey, type Passkeys, signedCredentialField } from "./passkeys";

type Needs = Readonly<{ routes: Routes; accounts: Accounts; passkeys: Passkeys; confirm: Confirm }>;

/** A person's own passkeys. Only one of them can remove any. */
export function addPasskeyRoutes({ routes, accounts, passkeys, confirm }: Needs): void {
  routes.on("GET api/v1/auth/passkeys", (request) => ({
    passkeys: passkeys.of(accounts.signedIn(request)).map(passkeyView),
  }));

  // The first passkey of an unprotected account needs no confirmation; from the second on it does.
  routes.on("POST api/v1/auth/passkey/register/options", async (request) => {
    const account = accounts.signedIn(request);
    // Each of them shows what the vault keeps.
    await confirm(request, account, passkeys.of(account).length > 0);
    return passkeys.creationOptions(registering(account), account);
  });
  // Asks for no confirmation itself. It needs a challenge made for "register" and this account,
  // which here only the options route gives out, after its own confirmation.
  routes.on("POST api/v1/auth/passkey/register/verify", async (request) => {
    const account = accounts.signedIn(request);
    const { credential, name } = readFields(request, {
      credential: newCredentialField,
      name: z.string().check(z.minLength(1)),
    });
    return {
      passkey: passkeyView(await passkeys.register(registering(account), account, credential, name)),
    };
  });

  routes.on("POST api/v1/auth/passkey/assert/options", (request) => {
    const account = accounts.signedIn(request);
    const { purpose } = readFields(request, { purpose: z.enum(["passkey_manage", "wallet_reveal"]) });
    // Without a list, an authenticator would offer the passkeys of other accounts.
    if (passkeys.of(account).length === 0) refuse(409, "no_passkeys");
    // A signature made for "reveal" can't remove a passkey or confirm a change, as those look for
    // a "manage" challenge.
    const signing = purpose === "wallet_reveal" ? revealing : managing;
    return passkeys.requestOptions(signing(account), account);
  });
  routes.on("DELETE api/v1/auth/passkeys", async (request) => {
    // `of` gives a new array, so its length still holds after the removal.
    const gone = passkeys.of(await signer(request));
    passkeys.remove(gone);
    return { removed: gone.length };
  });
  routes.on("DELETE api/v1/auth/passkeys/:passkey", async (request) => {
    const account = await signer(request);
    // Searches only the signer's own passkeys: the id of somebody else's gives 404, like one that
    // doesn't exist. The signature is spent by then, so another try needs a new challenge.
    const passkey = passkeys.of(account).find(({ id }) => id === request.parameters.passkey);
    passkeys.remove([passkey ?? refuse(404, "passkey_not_found")]);
    return { deleted: true };
  });

  async function signer(request: ServiceRequest): Promise<Account> {
    const account = accounts.signedIn(request);
    const { credential } = readFields(request, { credential: signedCredentialField });
    await passkeys.prove(managing(account), credential, account);
    return account;
  }
}

function registering({ id }: Account): string {
  return `register ${id}`;
}

/**
 * Picks the fields by name, which keeps the account, the public key and the counter out of the
 * answer.
 */
function passkeyView({ id, name, created_at, last_used_at }: Passkey) {
  return { id, name, created_at, last_used_at };
}
