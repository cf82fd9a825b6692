/*
 * Plays the client's half of the passkey ceremonies for tests. The service's options arrive as
 * base64url text, are decoded to bytes for the authenticator, and its results go back as text in
 * the shape of a WebAuthn credential. The authenticator's file lives in a temporary folder that is
 * removed when the test finishes, so a passkey has to be registered on the same device before that
 * device can sign.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { onTestFinished } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { createAuthenticator } from "@/stand-ins/desktop/authenticator";

type Descriptors = readonly Readonly<{ id: string }>[];

/** A computer with an authenticator for one test. It answers the service's options as a client would. */
export function createPasskeyDevice() {
  const folder = mkdtempSync(join(tmpdir(), "vesk-passkeys-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const authenticator = createAuthenticator(() => join(folder, "passkeys.json"));

  return {
    register(
      options: Readonly<{ challenge: string; user: { id: string }; excludeCredentials: Descriptors }>,
    ) {
      const made = authenticator.register({
        rpId: WEB_DOMAIN,
        userId: fromText(options.user.id),
        excluded: idsOf(options.excludeCredentials),
      });
      if (!made) throw new Error("One of the account’s passkeys is here already");
      return credentialOf(made.credentialId, {
        clientDataJSON: clientData("webauthn.create", options.challenge),
        attestationObject: made.attestationObject,
      });
    },
    sign(options: Readonly<{ challenge: string; allowCredentials: Descriptors }>) {
      // Built once and used twice: a WebAuthn signature covers these exact bytes, so the service
      // has to receive the same ones that were signed.
      const clientDataJSON = clientData("webauthn.get", options.challenge);
      const allowed = idsOf(options.allowCredentials);
      const signed = authenticator.assert({ rpId: WEB_DOMAIN, clientData: clientDataJSON, allowed });
      if (!signed) throw new Error("No passkey here may answer");
      const { credentialId, userId: userHandle, authenticatorData, signature } = signed;
      return credentialOf(credentialId, { clientDataJSON, authenticatorData, signature, userHandle });
    },
  };
}

function clientData(type: string, challenge: string): Buffer {
  return Buffer.from(
    JSON.stringify({ type, challenge, origin: `https://${WEB_DOMAIN}`, crossOrigin: false }),
  );
}

/**
 * `id` and `rawId` carry the same text, since JSON can't hold the raw bytes.
 */
function credentialOf<Name extends string>(credentialId: Buffer, response: Record<Name, Buffer>) {
  const id = toText(credentialId);
  const texts = Object.entries<Buffer>(response).map(([name, bytes]) => [name, toText(bytes)]);
  return {
    id,
    rawId: id,
    type: "public-key" as const,
    response: Object.fromEntries(texts) as Record<Name, string>,
  };
}

const idsOf = (descriptors: Descriptors) => descriptors.map(({ id }) => fromText(id));
/**
 * The URL alphabet without padding: the bytes fb ff become "-_8", where plain base64 would give
 * "+/8=".
 */
const toText = (bytes: Buffer) => bytes.toString("base64url");
const fromText = (text: string) => Buffer.from(text, "base64url");
