import { type AccountSecurity, createAccountSecurity } from "@/renderer/platform/security/account-security";
import type { ConfirmationBroker } from "@/renderer/platform/security/confirmation-broker";
import { createPasskeyManager, type PasskeyManager } from "@/renderer/platform/security/passkey-manager";
import { createPhoneLinkService, type PhoneLink } from "@/renderer/platform/security/phone-link";
import {
  createPrimaryEmailService,
  type PrimaryEmailService,
} from "@/renderer/platform/security/primary-email";
import { oncePer } from "@/renderer/platform/state/once-per";
import type { AccountSession } from "./account-session";

/** What protects an account. A change that the service guards waits for the person in the window's own dialog. */
export type AccountAuth = Readonly<{
  confirmations: ConfirmationBroker;
  security: AccountSecurity;
  /** Only where the run can hold passkeys. */
  passkeys: PasskeyManager | undefined;
  primaryEmail: PrimaryEmailService;
  /** For `PhoneSignInFlow` with `linking`. */
  phoneLink: PhoneLink;
}>;

/** Made when it is first wanted, so that its code loads with the screens that need it. */
export const accountAuth = /* @__PURE__ */ oncePer(createAccountAuth);

function createAccountAuth(session: AccountSession): AccountAuth {
  const { api, credentials, confirmations, authenticator, signIn } = session;
  const { auth, browser, signals } = signIn;
  return {
    confirmations,
    security: createAccountSecurity(api, confirmations),
    passkeys: authenticator && createPasskeyManager(api, authenticator, confirmations),
    primaryEmail: createPrimaryEmailService(api, auth, confirmations),
    phoneLink: createPhoneLinkService(signIn.api, credentials, auth, browser, signals, confirmations),
  };
}
