/*
 * Builds the requests to register and to assert a passkey, and verifies the answers against the
 * same challenge, origin and party id. `acceptPasskey` takes the answer to a registration and
 * keeps its credential for `isProof`, which checks later assertions with it.
 */
import {
  type AuthenticationResponseJSON,
  type RegistrationResponseJSON,
  verifyAuthenticationResponse,
  verifyRegistrationResponse,
} from "@simplewebauthn/server";
import type { WalletAuthenticationResult, WalletOperation } from "@/packages/desktop-contract/wallet";

// A service as passkeys know it, for tests that ask the computer for one without the pages in between.

const rpId = "vesk.example";
/**
 * Each request carries this one challenge, so an answer can be verified without knowing which
 * request it belongs to.
 */
const challenge = "Y2hhbGxlbmdl";
const expected = { expectedChallenge: challenge, expectedOrigin: `https://${rpId}`, expectedRPID: rpId };

export const USER_ID = "dXNlcg";

export const registration = (excluded: readonly string[] = []): WalletOperation => ({
  kind: "register",
  options: {
    challenge,
    rp: { id: rpId, name: "Vesk" },
    user: { id: USER_ID, name: "Ada", displayName: "Ada Lovelace" },
    excludeCredentials: descriptors(excluded),
  },
});

/**
 * With a scope the options gain `immediate: true`; without one the key is absent, not false.
 */
export const assertion = (allowed: readonly string[] = [], scope?: "this-device"): WalletOperation => ({
  kind: "assert",
  options: { challenge, rpId, allowCredentials: descriptors(allowed) },
  ...(scope && { immediate: true }),
});

const descriptors = (ids: readonly string[]) => ids.map((id) => ({ id, type: "public-key" as const }));

/** Answers the new passkey's id, and what tells whether a later proof is its own. */
export async function acceptPasskey(answer: WalletAuthenticationResult) {
  if (answer.kind !== "registered") throw new Error(`There is no passkey: ${JSON.stringify(answer)}`);
  const { registrationInfo } = await verifyRegistrationResponse({
    ...expected,
    response: { ...answer.credential, clientExtensionResults: {} } as RegistrationResponseJSON,
  });
  if (!registrationInfo) throw new Error("The service refused the passkey");
  const { credential } = registrationInfo;
  // An answer of another kind gives false, as does a wrong signature, but a different challenge or
  // origin makes the library throw.
  const isProof = async (later: WalletAuthenticationResult): Promise<boolean> => {
    if (later.kind !== "asserted") return false;
    const response = { ...later.credential, clientExtensionResults: {} } as AuthenticationResponseJSON;
    return (await verifyAuthenticationResponse({ ...expected, credential, response })).verified;
  };
  return { id: credential.id, isProof };
}
