import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AccountSecurityError, type AccountSecurityFailure } from "./account-security-errors";

const FAILURE_TEXTS: Partial<Record<AccountSecurityFailure, string>> = {
  "invalid-email": rendererCopy["settings.backup_email.error.invalid_email"],
  "invalid-code": rendererCopy["auth.error.code.incorrect"],
  "code-expired": rendererCopy["settings.backup_email.error.code_expired"],
  "too-many-attempts": rendererCopy["settings.backup_email.error.too_many_attempts"],
  "code-not-sent": rendererCopy["settings.backup_email.error.not_sent"],
  "confirmation-unavailable": rendererCopy["account_security.error.confirmation_unavailable"],
  "signed-out": rendererCopy["account_security.error.signed_out"],
  "network-unavailable": rendererCopy["common.error.connection"],
};

/** The fallback says what didn't happen, where the failure itself has no more to tell. */
export function describeAccountSecurityError(error: unknown, fallback: string): string {
  return (error instanceof AccountSecurityError && FAILURE_TEXTS[error.failure]) || fallback;
}

/** Why the device got no passkey. It refuses a second one for an account, and doesn't say that this is the reason. */
export function describePasskeyFailure(error: unknown): string {
  // Only a person whom the device can verify gets one.
  if (error instanceof Error && error.message === "unavailable")
    return rendererCopy["settings.passkeys.needs_pin"];
  const isRefused =
    error instanceof Error &&
    (["existing", "failed"].includes(error.message) || error.name === "InvalidStateError");
  return rendererCopy[isRefused ? "settings.passkeys.not_added" : "settings.profile.passkey_setup.failed"];
}
