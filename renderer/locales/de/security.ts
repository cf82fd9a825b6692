/*
 * Contains the German messages for confirming one's identity, setting a backup email by code, and
 * importing or unlocking saved passwords. The error texts each pair what went wrong with the next
 * step the person can take.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The code errors lead to different actions: an expired code or too many wrong ones calls for
 * requesting a new code, while a failed send asks for another try. Keep that difference when
 * rewording. The value of wallet.lock.reason is a lower-case infinitive phrase without a full
 * stop, worded to complete a sentence begun elsewhere; a full sentence would not fit after such a
 * lead-in. {email} must stay exactly as written, since it marks where the address goes.
 */
export const security: TranslationOf<typeof english, "de"> = {
  "account_security.confirm.message": "Diese Änderung betrifft deine Anmeldung.",
  "account_security.error.confirmation_unavailable":
    "Das hat hier nicht geklappt. Bestätige auf einem anderen Weg, dass du es bist.",
  "account_security.error.signed_out": "Du wurdest abgemeldet. Melde dich wieder an, um fortzufahren.",
  "account_security.needs_passkey":
    "Dafür braucht es einen Passkey auf diesem Gerät. Wenn es noch keinen hat, füge einen hinzu.",
  "settings.backup_email.confirm.email": "Code an {email} senden",
  "settings.backup_email.confirm.title": "Bestätige, dass du es bist",
  "settings.backup_email.confirm.unavailable":
    "Auf diesem Gerät kannst du nicht bestätigen, dass du es bist. Versuch es auf einem anderen, auf dem du angemeldet bist.",
  "settings.backup_email.error.code_expired": "Dieser Code ist abgelaufen. Fordere einen neuen an.",
  "settings.backup_email.error.invalid_email":
    "Das sieht nicht nach einer E-Mail-Adresse aus. Prüfe sie und versuch es noch einmal.",
  "settings.backup_email.error.not_sent": "Der Code konnte nicht gesendet werden. Versuch es noch einmal.",
  "settings.backup_email.error.too_many_attempts": "Zu viele falsche Codes. Fordere einen neuen an.",
  "wallet.import.chrome_direct": "Passwörter aus Chrome importieren",
  "wallet.import.chrome_permission":
    "Vesk liest die Passwörter, die Chrome auf diesem Mac gespeichert hat. Dein Mac fragt dich um Erlaubnis.",
  "wallet.lock.reason": "deinen Tresor zu entsperren",
};
