/*
 * Supplies the Dutch wording for confirming one's identity, setting a backup email address,
 * importing passwords from Chrome and unlocking the vault. The error texts each name a next step,
 * such as asking for a new code or using another device. Nothing here decides which text applies;
 * the object just maps keys to strings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * `wallet.lock.reason` is a fragment, "je kluis te ontgrendelen" (to unlock your vault), with no
 * capital and no full stop. It reads as the end of a longer sentence, so turning it into a full
 * sentence would break the text it completes. An expired code and too many wrong codes both tell
 * the user to request a new one, whereas `error.not_sent` asks for another try.
 */
export const security: TranslationOf<typeof english, "nl"> = {
  "account_security.confirm.message": "Bevestig dat jij het bent voordat je dit wijzigt.",
  "account_security.error.confirmation_unavailable":
    "Dat lukte hier niet. Bevestig op een andere manier dat jij het bent.",
  "account_security.error.signed_out": "Je bent uitgelogd. Log opnieuw in om door te gaan.",
  "account_security.needs_passkey":
    "Hiervoor is een passkey op dit apparaat nodig. Heeft het er nog geen, voeg er dan een toe.",
  "settings.backup_email.confirm.email": "Code naar {email} sturen",
  "settings.backup_email.confirm.title": "Bevestig je identiteit",
  "settings.backup_email.confirm.unavailable":
    "Op dit apparaat kun je niet bevestigen dat jij het bent. Probeer het opnieuw op een ander apparaat waarop je bent ingelogd.",
  "settings.backup_email.error.code_expired": "Die code is verlopen. Vraag een nieuwe aan.",
  "settings.backup_email.error.invalid_email":
    "Dat lijkt geen e-mailadres. Controleer het en probeer het opnieuw.",
  "settings.backup_email.error.not_sent": "De code kon niet worden verstuurd. Probeer het opnieuw.",
  "settings.backup_email.error.too_many_attempts": "Te veel verkeerde codes. Vraag een nieuwe aan.",
  "wallet.import.chrome_direct": "Wachtwoorden uit Chrome importeren",
  "wallet.import.chrome_permission":
    "Vesk leest de wachtwoorden die Chrome op deze Mac bewaart. Je Mac vraagt je daarvoor om toestemming.",
  "wallet.lock.reason": "je kluis te ontgrendelen",
};
