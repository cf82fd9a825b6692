import type { Catalogue } from "@/renderer/locales/catalogue";

/** Confirming who someone is. */
export const security = {
  "account_security.confirm.message": "This change affects how you sign in.",
  "account_security.error.confirmation_unavailable":
    "That didn’t work here. Confirm it’s you in another way.",
  "account_security.error.signed_out": "You’ve been signed out. Sign in again to continue.",
  "account_security.needs_passkey": "This takes a passkey on this device. If it has none yet, add one.",
  "settings.backup_email.confirm.email": "Send a code to {email}",
  "settings.backup_email.confirm.title": "Confirm it’s you",
  "settings.backup_email.confirm.unavailable":
    "There’s no way to confirm it’s you on this device. Try again on another one that you’re signed in on.",
  "settings.backup_email.error.code_expired": "That code has expired. Ask for a new one.",
  "settings.backup_email.error.invalid_email":
    "That doesn’t look like an email address. Check it and try again.",
  "settings.backup_email.error.not_sent": "The code couldn’t be sent. Try again.",
  "settings.backup_email.error.too_many_attempts": "Too many wrong codes. Ask for a new one.",
  "wallet.import.chrome_direct": "Import passwords from Chrome",
  "wallet.import.chrome_permission":
    "Vesk reads the passwords that Chrome keeps on this Mac. Your Mac will ask for your permission.",
  // macOS puts it into its own sentence: “Vesk is trying to unlock your vault.”
  "wallet.lock.reason": "unlock your vault",
} as const satisfies Catalogue;
