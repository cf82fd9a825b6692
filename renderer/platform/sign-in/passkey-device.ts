import type { WEB_DOMAIN } from "@/packages/app-config/service-addresses";

/** Signs in with the passkeys that this device can reach. */
export type PasskeyDevice = Readonly<{
  /** A person who closes the system's prompt aborts it. */
  assert(
    options: PasskeyRequestOptions,
    signal: AbortSignal,
    scope: PasskeyScope,
  ): Promise<PasskeyCredential>;
  /** Takes a passkey that the service doesn't know off the device's list. */
  forget(credentialId: string): void;
}>;

/** `any` also offers a phone or a security key. */
export type PasskeyScope = "any" | "this-device";

export type PasskeyRequestOptions = Readonly<{
  challenge: string;
  rpId: typeof WEB_DOMAIN;
  allowCredentials: readonly Readonly<{ id: string; type: "public-key" }>[];
}>;

/** Goes to the service whole, with whatever else the device put in. */
export type PasskeyCredential = Readonly<{ id: string }>;
