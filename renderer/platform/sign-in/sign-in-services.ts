import type { ApiClient } from "@/renderer/platform/api/api-client";
import { createPasskeySignIn, type PasskeySignIn } from "./passkey-sign-in";
import { createPhoneSignIn, type PhoneSignIn } from "./phone-sign-in";
import {
  createSignInAttempts,
  type SignInAttempts,
  type SignInOptions,
  type TokenSignIn,
} from "./sign-in-attempts";
import { createTesterSignIn, type TesterSignIn } from "./tester-sign-in";

/** The ways in. */
export type SignInServices = Readonly<{
  phoneSignIn: PhoneSignIn;
  directSignIn: Pick<SignInAttempts, "signInWith">;
  testerSignIn: TesterSignIn;
  /** Only where the run has a passkey device. */
  passkeySignIn: PasskeySignIn | undefined;
}>;

export function createSignInServices(
  api: ApiClient,
  auth: TokenSignIn,
  options: SignInOptions,
): SignInServices {
  const attempts = createSignInAttempts(api, auth, options);
  return {
    phoneSignIn: createPhoneSignIn(attempts),
    directSignIn: attempts,
    testerSignIn: createTesterSignIn(api, auth),
    passkeySignIn: attempts.passkeys ? createPasskeySignIn(attempts) : undefined,
  };
}
