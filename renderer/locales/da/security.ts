/*
 * Holds Danish text for confirming the user's identity, handling backup email codes, importing
 * passwords from Chrome and unlocking the vault, called "boks" here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The wallet.lock.reason entry is a lowercase verb phrase without a full stop, so it reads as the
 * end of a longer sentence; a capital or a period would break that. Among the code errors, an
 * expired code and too many wrong attempts both call for a new code, while not_sent asks the user
 * to try again.
 */
export const security: TranslationOf<typeof english, "da"> = {
  "account_security.confirm.message": "Denne ændring påvirker, hvordan du logger ind.",
  "account_security.error.confirmation_unavailable":
    "Det virkede ikke her. Bekræft på en anden måde, at det er dig.",
  "account_security.error.signed_out": "Du er blevet logget ud. Log ind igen for at fortsætte.",
  "account_security.needs_passkey":
    "Det kræver en adgangsnøgle på denne enhed. Hvis den ikke har en endnu, så tilføj en.",
  "settings.backup_email.confirm.email": "Send en kode til {email}",
  "settings.backup_email.confirm.title": "Bekræft, at det er dig",
  "settings.backup_email.confirm.unavailable":
    "Du kan ikke bekræfte på denne enhed, at det er dig. Prøv igen på en anden, hvor du er logget ind.",
  "settings.backup_email.error.code_expired": "Koden er udløbet. Bed om en ny.",
  "settings.backup_email.error.invalid_email": "Det ligner ikke en mailadresse. Tjek den, og prøv igen.",
  "settings.backup_email.error.not_sent": "Koden kunne ikke sendes. Prøv igen.",
  "settings.backup_email.error.too_many_attempts": "For mange forkerte koder. Bed om en ny.",
  "wallet.import.chrome_direct": "Importer adgangskoder fra Chrome",
  "wallet.import.chrome_permission":
    "Vesk læser de adgangskoder, Chrome har gemt på denne Mac. Din Mac beder om din tilladelse.",
  "wallet.lock.reason": "låse din boks op",
};
