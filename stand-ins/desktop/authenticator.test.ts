/*
 * Checks the authenticator against an independent WebAuthn library, which plays the service: it
 * verifies the registration, then uses the credential from it to verify a later signature. The
 * second test covers which passkeys may answer and which are replaced. Each test has a new folder,
 * and the passkey file in it is all that authenticators share.
 */
import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { verifyAuthenticationResponse, verifyRegistrationResponse } from "@simplewebauthn/server";
import { afterEach, beforeEach, expect, test } from "vitest";
import { createAuthenticator } from "./authenticator";

const rpId = "vesk.example";
/**
 * The challenge is base64url already, as the client data must carry it.
 */
const expected = { expectedChallenge: "Y2hhbGxlbmdl", expectedOrigin: `https://${rpId}`, expectedRPID: rpId };
const userId = Buffer.from("user");

let folder: string;
beforeEach(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-authenticator-"));
});
afterEach(() => rm(folder, { recursive: true }));

test("a passkey proves its owner to a service, also after a restart, until it is deleted", async () => {
  // Each call makes a new authenticator on the same file, which amounts to a restart.
  const start = () => createAuthenticator(() => join(folder, "passkeys.json"));
  const registered = start().register({ rpId, userId, excluded: [] });
  if (!registered) throw new Error("Nothing was registered");
  const id = registered.credentialId.toString("base64url");
  const { registrationInfo } = await verifyRegistrationResponse({
    ...expected,
    response: {
      id,
      rawId: id,
      type: "public-key",
      clientExtensionResults: {},
      response: {
        clientDataJSON: clientData("create").toString("base64url"),
        attestationObject: registered.attestationObject.toString("base64url"),
      },
    },
  });
  if (!registrationInfo) throw new Error("The service refused the passkey");

  const restarted = start();
  // The signature covers a hash of these bytes. The service gets a second copy below, which
  // matches because the same fields in the same order give the same JSON.
  const asserted = restarted.assert({ rpId, clientData: clientData("get"), allowed: [] });
  expect(asserted).toMatchObject({ credentialId: registered.credentialId, userId });
  const { verified } = await verifyAuthenticationResponse({
    ...expected,
    credential: registrationInfo.credential,
    response: {
      id,
      rawId: id,
      type: "public-key",
      clientExtensionResults: {},
      response: {
        clientDataJSON: clientData("get").toString("base64url"),
        authenticatorData: asserted?.authenticatorData.toString("base64url") ?? "",
        signature: asserted?.signature.toString("base64url") ?? "",
      },
    },
  });
  expect(verified).toBe(true);

  expect(restarted.delete(registered.credentialId)).toBe(true);
  // Read by a new authenticator, so the deletion must have reached the file.
  expect(start().list(rpId)).toEqual([]);
});

test("only the passkeys of the site and of the request count", () => {
  const authenticator = createAuthenticator(() => join(folder, "passkeys.json"));
  const register = (user: string, excluded: Uint8Array[] = []) =>
    authenticator.register({
      rpId,
      userId: Buffer.from(user),
      excluded,
    })?.credentialId;
  const assert = (site: string, ...allowed: Uint8Array[]) =>
    authenticator.assert({ rpId: site, clientData: clientData("get"), allowed })?.credentialId;

  // The empty buffer only satisfies the types: if nothing was registered, the checks below fail.
  const first = register("first") ?? Buffer.of();
  const second = register("second") ?? Buffer.of();
  // The first passkey is excluded and present, so a third user gets none.
  expect(register("third", [first])).toBeUndefined();
  expect(assert(rpId, first)).toEqual(first);
  expect(assert(rpId, Buffer.of(1))).toBeUndefined();
  // With no ids given any passkey would do, but none belongs to this site.
  expect(assert("other.example")).toBeUndefined();

  // The same user again: the old passkey goes and the new one is added at the end, hence second
  // before renewed.
  const renewed = register("first");
  expect(authenticator.list(rpId)).toEqual([second, renewed]);
});

/**
 * What a browser would write for the page, here with the origin and challenge that the service
 * expects.
 */
function clientData(purpose: "create" | "get"): Buffer {
  const { expectedChallenge: challenge, expectedOrigin: origin } = expected;
  return Buffer.from(JSON.stringify({ type: `webauthn.${purpose}`, challenge, origin, crossOrigin: false }));
}
