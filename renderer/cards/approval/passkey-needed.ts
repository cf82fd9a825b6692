import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Nobody could sign: this device can hold no passkey, or may lack one of the account's. */
export class PasskeyNeededError extends Error {
  override readonly name = "PasskeyNeededError";

  constructor(
    /** Gives the device a passkey, where it can have one. */
    readonly add?: () => Promise<void>,
  ) {
    super("Passkeys unavailable");
  }

  get text(): string {
    return rendererCopy[
      this.add ? "account_security.needs_passkey" : "settings.backup_email.confirm.unavailable"
    ];
  }
}
