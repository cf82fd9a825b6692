import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import type { SystemSheet } from "./system-sheet";

/** What a computer asks before it makes a passkey, on a Mac as on Windows. */
export const registrationSheet = (userName: string): SystemSheet => ({
  title: `Create a passkey for ${WEB_DOMAIN}?`,
  detail: `A passkey for “${userName}” will be kept on this computer.`,
  confirm: "Confirm",
});

/** Before it uses one. A real computer would also offer a phone or a security key. */
export const assertionSheet = (holdsPasskey: boolean): SystemSheet => ({
  title: `Sign in to ${WEB_DOMAIN}`,
  ...(holdsPasskey
    ? { detail: "Use the passkey that is kept on this computer.", confirm: "Confirm" }
    : { detail: "This computer holds no passkey for it." }),
});
