/*
 * Holds the Bokmål wording for confirming one's identity, managing a backup email address,
 * importing passwords and unlocking the vault. Its entries are plain lookups with no logic, held
 * against the English section's type by the annotation on the object.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The backup email errors differ in the way out they offer: code_expired and too_many_attempts
 * both ask for a new code, not_sent asks for another try, and invalid_email asks for the address
 * to be checked. wallet.lock.reason is a lower-case phrase without a full stop, unlike the
 * sentences around it, so it reads as part of a longer sentence; a capital or a full stop would
 * break that.
 */
export const security: TranslationOf<typeof english, "nb"> = {
  "account_security.confirm.message": "Denne endringen påvirker hvordan du logger inn.",
  "account_security.error.confirmation_unavailable":
    "Det gikk ikke her. Bekreft at det er deg, på en annen måte.",
  "account_security.error.signed_out": "Du er logget ut. Logg inn igjen for å fortsette.",
  "account_security.needs_passkey":
    "Til dette trengs en tilgangsnøkkel på denne enheten. Hvis den ikke har en ennå, legg til en.",
  "settings.backup_email.confirm.email": "Send en kode til {email}",
  "settings.backup_email.confirm.title": "Bekreft at det er deg",
  "settings.backup_email.confirm.unavailable":
    "På denne enheten kan du ikke bekrefte at det er deg. Prøv på en annen enhet der du er logget inn.",
  "settings.backup_email.error.code_expired": "Koden er utløpt. Be om en ny.",
  "settings.backup_email.error.invalid_email":
    "Det ser ikke ut som en e-postadresse. Sjekk den, og prøv igjen.",
  "settings.backup_email.error.not_sent": "Kunne ikke sende koden. Prøv igjen.",
  "settings.backup_email.error.too_many_attempts": "For mange feil koder. Be om en ny.",
  "wallet.import.chrome_direct": "Importer passord fra Chrome",
  "wallet.import.chrome_permission":
    "Vesk leser passordene som Chrome har lagret på denne Macen. Macen ber deg om tillatelse.",
  "wallet.lock.reason": "låse opp hvelvet ditt",
};
