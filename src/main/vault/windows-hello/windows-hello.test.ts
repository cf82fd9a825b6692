/*
 * Checks which answers createWindowsHello gives for what the consent dialog and the passkey
 * library report, with no dialog shown. Each test hands an operation to `ask`, which builds a
 * fresh instance on scripted dependencies, sends the operation through as JSON text and parses the
 * text that comes back.
 */
import { expect, test } from "vitest";
import type { WalletOperation } from "@/packages/desktop-contract/wallet";
import type { ConsentResult } from "./consent-verifier";
import type { WebAuthnLibrary } from "./webauthn-library";
import { createWindowsHello } from "./windows-hello";

test.each<[ConsentResult, string]>([
  ["device-not-present", "unavailable"],
  ["not-configured-for-user", "unavailable"],
  ["disabled-by-policy", "unavailable"],
  ["device-busy", "busy"],
])("an unlock that ends as “%s” is %s", async (consent, reason) => {
  const answer = await ask({ kind: "unlock", reason: "open the vault" }, { consent });
  expect(answer).toEqual({ kind: "failed", reason });
});

test("a computer that can't verify anybody makes no passkey, and says so", async () => {
  const options = {
    challenge: "Y2g",
    rp: { id: "vesk.example", name: "Vesk" },
    user: { id: "cm9iaW4", name: "robin", displayName: "Robin" },
    excludeCredentials: [],
  } as const;
  // `ask` derives canVerify from the consent as well, so here registering has to stop before it
  // reaches the library.
  const answer = await ask({ kind: "register", options }, { consent: "not-configured-for-user" });
  expect(answer).toEqual({ kind: "failed", reason: "unavailable" });
});

test("a passkey needn't name its user", async () => {
  const options = { challenge: "Y2g", rpId: "vesk.example", allowCredentials: [] } as const;
  // The library below answers with a user id of no bytes, which must arrive as null and not as
  // empty text.
  const { credential } = await ask({ kind: "assert", options });
  expect(credential.response.userHandle).toBeNull();
});

async function ask(operation: WalletOperation, { consent = "verified" as ConsentResult } = {}) {
  const bytes = Buffer.of(1);
  const webAuthn: WebAuthnLibrary = {
    canVerify: () => consent === "verified",
    newCancellationId: () => ({ Data1: 0, Data2: 0, Data3: 0, Data4: bytes }),
    cancel() {},
    register: async () => ({ kind: "registered", credentialId: bytes, attestationObject: bytes }),
    assert: async () => ({
      kind: "asserted",
      credentialId: bytes,
      userId: Buffer.alloc(0),
      authenticatorData: bytes,
      signature: bytes,
    }),
    listPasskeys: async () => [],
    deletePasskey: () => false,
  };
  const { walletAuthentication } = createWindowsHello({
    webAuthn,
    consentVerifier: { request: () => ({ result: Promise.resolve(consent), cancel() {} }) },
    // Any address will do, as only undefined counts as having no window.
    window: () => 1n,
    deletesForgotten: false,
  });
  // The id must be a text that isn't empty, or the request is refused before its operation is
  // looked at.
  return JSON.parse(await walletAuthentication(JSON.stringify({ id: "request", ...operation })));
}
