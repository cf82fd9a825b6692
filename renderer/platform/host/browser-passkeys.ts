import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { abortError } from "@/renderer/platform/async/abort";
import type { PasskeyAuthenticator } from "@/renderer/platform/security/passkey-manager";
import type { PasskeyCredential } from "@/renderer/platform/sign-in/passkey-device";

const ES256 = -7;
const RS256 = -257;
const TIMEOUT_MS = 60_000;

/** The passkeys that the browser itself reaches, for a signed-in account. */
export function createBrowserPasskeys(): PasskeyAuthenticator {
  return {
    register: (options, signal) => {
      const publicKey = PublicKeyCredential.parseCreationOptionsFromJSON({
        ...options,
        pubKeyCredParams: [ES256, RS256].map((alg) => ({ type: "public-key", alg })),
        authenticatorSelection: { residentKey: "required", userVerification: "required" },
        timeout: TIMEOUT_MS,
      });
      return answered(navigator.credentials.create({ publicKey, signal }), signal);
    },
    assert: (options, signal) => {
      const publicKey = PublicKeyCredential.parseRequestOptionsFromJSON({
        ...options,
        allowCredentials: [...options.allowCredentials],
        userVerification: "required",
        timeout: TIMEOUT_MS,
      });
      return answered(navigator.credentials.get({ publicKey, signal }), signal);
    },
    forget(credentialId) {
      // Nobody waits for it: a passkey that stays is refused again, and forgotten then.
      PublicKeyCredential.signalUnknownCredential?.({ rpId: WEB_DOMAIN, credentialId }).catch(() => {});
    },
  };
}

/** A browser doesn't tell a person who closes its prompt from one who lets the time run out. */
async function answered(prompt: Promise<Credential | null>, signal: AbortSignal): Promise<PasskeyCredential> {
  const credential = await prompt.catch((error: unknown) => {
    signal.throwIfAborted();
    throw error instanceof DOMException && error.name === "NotAllowedError" ? abortError() : error;
  });
  if (!(credential instanceof PublicKeyCredential)) throw new Error("The browser gave no passkey");
  return credential.toJSON();
}
