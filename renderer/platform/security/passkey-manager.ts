import * as z from "zod/mini";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import { settleChange } from "@/renderer/platform/api/settle-change";
import { someText, wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { PasskeyCredential, PasskeyRequestOptions } from "@/renderer/platform/sign-in/passkey-device";
import {
  base64Url,
  passkeyDescriptors,
  webAuthnRequestOptionsSchema,
} from "@/renderer/platform/sign-in/sign-in-wire";
import type { AskToConfirm } from "./confirmation";
import { sendGuarded } from "./send-guarded";

/** Makes passkeys and signs with them. A person who closes the system's sheet aborts it. */
export type PasskeyAuthenticator = Readonly<{
  register(options: PasskeyCreationOptions, signal: AbortSignal): Promise<PasskeyCredential>;
  assert(options: PasskeyRequestOptions, signal: AbortSignal): Promise<PasskeyCredential>;
  forget(credentialId: string): void;
  /** The service's id of the passkey that was last made here, where the run can remember it. */
  made?: LocalSetting<string>;
  /** Whether one of the account's passkeys ever signed here, where the run can remember it. */
  hasSigned?: LocalSetting<boolean>;
}>;

export type PasskeyRecord = Readonly<{
  id: string;
  name: string;
  createdAt: string;
  lastUsedAt?: string;
  /** It was made on this device. The device may hold others, from before it remembered them. */
  isOwn?: boolean;
}>;

export type PasskeyManager = Readonly<{
  /** A signature that confirms a guarded change. */
  confirm(signal: AbortSignal): Promise<PasskeyCredential>;
  /** Signs what the service asks for elsewhere. The options are as it sent them. */
  sign(options: unknown, signal: AbortSignal): Promise<PasskeyCredential>;
  list(signal: AbortSignal): Promise<PasskeyRecord[]>;
  /** `existing` says that the account already has a passkey that this device can use. */
  add(signal: AbortSignal): Promise<"existing" | "registered">;
  removeAll(signal: AbortSignal): Promise<void>;
  remove(id: string, signal: AbortSignal): Promise<void>;
}>;

export type PasskeyCreationOptions = z.output<typeof webAuthnCreationOptionsSchema>;

export const webAuthnCreationOptionsSchema = z.object({
  challenge: base64Url,
  rp: z.object({ id: z.literal(WEB_DOMAIN), name: z.string() }),
  user: z.object({ id: base64Url, name: z.string(), displayName: z.string() }),
  excludeCredentials: passkeyDescriptors,
});

const PATH = "api/v1/auth/passkeys";

/** Refusals that leave the account with what it was asked for. */
const ALREADY_THERE: readonly (string | undefined)[] = [
  "passkey_confirmation_required",
  "passkey_already_registered",
];

export function createPasskeyManager(
  api: ApiClient,
  authenticator: PasskeyAuthenticator,
  broker: AskToConfirm,
): PasskeyManager {
  return {
    confirm,
    async sign(options, signal) {
      const credential = await authenticator.assert(z.parse(webAuthnRequestOptionsSchema, options), signal);
      authenticator.hasSigned?.set(true);
      return credential;
    },
    async list(signal) {
      return (await read(signal)).map((passkey) => ({
        ...passkey,
        isOwn: passkey.id === authenticator.made?.getSnapshot(),
      }));
    },
    async add(signal) {
      try {
        await register(signal);
        return "registered";
      } catch (error) {
        if (ALREADY_THERE.includes(errorCodeOf(error))) return "existing";
        throw error;
      }
    },
    async removeAll(signal) {
      const credential = await confirm(signal);
      await settleChange(
        () => remove(PATH, credential, z.object({ removed: z.number() }), signal),
        async () => ((await read(signal)).length === 0 ? { removed: 0 } : undefined),
        signal,
      );
      authenticator.forget(credential.id);
    },
    async remove(id, signal) {
      const response = z.object({ deleted: z.literal(true) });
      const credential = await confirm(signal);
      // A signature counts once, so the same request can't be sent again.
      await settleChange(
        () => remove(apiPath`api/v1/auth/passkeys/${id}`, credential, response, signal),
        async () =>
          (await read(signal)).some((passkey) => passkey.id === id) ? undefined : { deleted: true },
        signal,
      );
    },
  };

  async function read(signal: AbortSignal) {
    const { passkeys } = await api.send({ method: "GET", path: PATH, response: passkeysSchema, signal });
    return passkeys;
  }

  async function confirm(signal: AbortSignal): Promise<PasskeyCredential> {
    const options = await api.send({
      method: "POST",
      path: "api/v1/auth/passkey/assert/options",
      body: { purpose: "passkey_manage" },
      response: webAuthnRequestOptionsSchema,
      signal,
    });
    const credential = await authenticator.assert(options, signal);
    signal.throwIfAborted();
    return credential;
  }

  async function register(signal: AbortSignal): Promise<void> {
    const options = await sendGuarded(
      (confirmation) =>
        api.send({
          method: "POST",
          path: "api/v1/auth/passkey/register/options",
          body: confirmation,
          response: webAuthnCreationOptionsSchema,
          signal,
        }),
      broker,
      signal,
    );
    const known = new Set((await read(signal)).map(({ id }) => id));
    const credential = await authenticator.register(options, signal);
    signal.throwIfAborted();
    const { passkey } = await settleChange(
      () =>
        api.send({
          method: "POST",
          path: "api/v1/auth/passkey/register/verify",
          body: { credential, name: "Vesk" },
          response: z.object({ passkey: z.object({ id: someText }) }),
          signal,
        }),
      // The challenge counts once, so the same request can't be sent again.
      async () => {
        const added = (await read(signal)).find(({ id }) => !known.has(id));
        return added && { passkey: added };
      },
      signal,
    );
    authenticator.made?.set(passkey.id);
  }

  function remove<Output>(
    path: string,
    credential: PasskeyCredential,
    response: z.core.$ZodType<Output>,
    signal: AbortSignal,
  ): Promise<Output> {
    return api.send({ method: "DELETE", path, body: { credential }, response, signal });
  }
}

const passkeysSchema = z.object({
  passkeys: z.array(
    wireRecord({
      id: someText,
      name: z.string(),
      createdAt: z.string(),
      lastUsedAt: z.optional(z.string()),
    }),
  ),
});
