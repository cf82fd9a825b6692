import { randomBytes, randomUUID } from "node:crypto";
import * as z from "zod/mini";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { refuse, ServiceRefusal } from "@/stand-ins/service/routes";

export type Passkey = {
  readonly id: string;
  readonly account: Account;
  readonly name: string;
  readonly created_at: string;
  last_used_at: string | null;
  /** As the library that verifies its signatures wants it. */
  readonly credential: { id: string; publicKey: Uint8Array<ArrayBuffer>; counter: number };
};

/**
 * A challenge belongs to the purpose that it was made for, answers once, and only for five minutes. An answer that
 * doesn't hold is refused with `passkey_rejected` and its `reason`.
 */
export type Passkeys = Readonly<{
  of(account: Account): readonly Passkey[];
  /** What an authenticator needs for a new passkey. */
  creationOptions(purpose: string, account: Account): object;
  register(purpose: string, account: Account, credential: NewCredential, name: string): Promise<Passkey>;
  /** What it needs for a signature: by one of the account's passkeys, or by any at all. */
  requestOptions(purpose: string, account?: Account): object;
  /** The passkey that signed. One that is gone is refused with `passkey_not_recognized`, and its device forgets it. */
  prove(purpose: string, signed: SignedCredential, account?: Account): Promise<Passkey>;
  remove(passkeys: readonly Passkey[]): void;
}>;

type NewCredential = z.output<typeof newCredentialField>;
type SignedCredential = z.output<typeof signedCredentialField>;

const credentialFields = { id: z.string(), rawId: z.string(), type: z.literal("public-key") };

export const newCredentialField = z.object({
  ...credentialFields,
  response: z.object({ clientDataJSON: z.string(), attestationObject: z.string() }),
});
export const signedCredentialField = z.object({
  ...credentialFields,
  response: z.object({
    clientDataJSON: z.string(),
    authenticatorData: z.string(),
    signature: z.string(),
    userHandle: z.nullish(z.string()),
  }),
});

type Needs = Readonly<{ accounts: Accounts; now(): number }>;

const CHALLENGE_LIFETIME_MS = 5 * 60_000;
const ES256 = -7;
const RS256 = -257;
const EXPECTED = {
  expectedOrigin: `https://${WEB_DOMAIN}`,
  expectedRPID: WEB_DOMAIN,
  requireUserVerification: true,
};

/** The passkeys of all accounts, in memory: after a restart of the service every one of them is gone. */
export function createPasskeys({ accounts, now }: Needs): Passkeys {
  const passkeys = new Map<string, Passkey>();
  const challenges = new Map<string, { purpose: string; expiresAt: number }>();
  const of = (account: Account) => [...passkeys.values()].filter((passkey) => passkey.account === account);
  const remove = (gone: readonly Passkey[]) => {
    for (const { credential } of gone) passkeys.delete(credential.id);
  };
  accounts.onRemoved((account) => remove(of(account)));

  return {
    of,
    remove,

    creationOptions: (purpose, account) => ({
      challenge: newChallenge(purpose),
      rp: { id: WEB_DOMAIN, name: "Vesk" },
      user: {
        id: userHandleOf(account),
        name: account.email ?? account.phone_number ?? account.username,
        displayName: account.display_name ?? account.username,
      },
      pubKeyCredParams: [ES256, RS256].map((alg) => ({ type: "public-key", alg })),
      excludeCredentials: of(account).map(descriptorOf),
      authenticatorSelection: { residentKey: "required", userVerification: "required" },
      attestation: "none",
    }),

    async register(purpose, account, response, name) {
      const { verifyRegistrationResponse } = await loadVerification();
      const { registrationInfo } = await verified(
        verifyRegistrationResponse({
          ...EXPECTED,
          expectedChallenge: (challenge) => takeChallenge(challenge, purpose),
          response: { ...response, clientExtensionResults: {} },
        }),
      );
      if (registrationInfo?.fmt !== "none") return reject("No attestation was asked for");
      const { id, publicKey, counter } = registrationInfo.credential;
      if (passkeys.has(id)) refuse(409, "passkey_already_registered");
      const passkey: Passkey = {
        id: randomUUID(),
        account,
        name,
        created_at: new Date(now()).toISOString(),
        last_used_at: null,
        credential: { id, publicKey, counter },
      };
      passkeys.set(id, passkey);
      return passkey;
    },

    requestOptions: (purpose, account) => ({
      challenge: newChallenge(purpose),
      rpId: WEB_DOMAIN,
      allowCredentials: account ? of(account).map(descriptorOf) : [],
      userVerification: "required",
    }),

    async prove(purpose, signed, account) {
      const passkey = passkeys.get(signed.id) ?? refuse(403, "passkey_not_recognized");
      if (account && passkey.account !== account) refuse(403, "authentication_account_mismatch");
      const { userHandle, ...response } = signed.response;
      // Only a passkey of a named account may leave out whose it is.
      if ((userHandle || !account) && userHandle !== userHandleOf(passkey.account))
        reject("The user handle isn’t that of the passkey’s account");
      const { verifyAuthenticationResponse } = await loadVerification();
      const { authenticationInfo } = await verified(
        verifyAuthenticationResponse({
          ...EXPECTED,
          expectedChallenge: (challenge) => takeChallenge(challenge, purpose),
          credential: passkey.credential,
          response: { ...signed, response, clientExtensionResults: {} },
        }),
      );
      // It may have been removed meanwhile, also with its account.
      if (!passkeys.has(signed.id)) refuse(403, "passkey_not_recognized");
      passkey.credential.counter = authenticationInfo.newCounter;
      passkey.last_used_at = new Date(now()).toISOString();
      return passkey;
    },
  };

  function newChallenge(purpose: string): string {
    const challenge = randomBytes(32).toString("base64url");
    challenges.set(challenge, { purpose, expiresAt: now() + CHALLENGE_LIFETIME_MS });
    return challenge;
  }

  function takeChallenge(text: string, purpose: string): boolean {
    const challenge = challenges.get(text);
    challenges.delete(text);
    return challenge?.purpose === purpose && challenge.expiresAt > now();
  }
}

/** Large, and wanted only by whoever uses a passkey. */
const loadVerification = () => import("@simplewebauthn/server");

async function verified<Result extends { verified: boolean }>(verifying: Promise<Result>): Promise<Result> {
  const result = await verifying.catch((error: Error) => reject(error.message));
  return result.verified ? result : reject("The signature is wrong");
}

function reject(reason: string): never {
  throw new ServiceRefusal(403, { error_code: "passkey_rejected", reason });
}

function userHandleOf({ id }: Account): string {
  return Buffer.from(id).toString("base64url");
}

function descriptorOf({ credential }: Passkey) {
  return { id: credential.id, type: "public-key" };
}
