/*
 * Supplies the Romanian text for confirming identity before account changes, for codes sent to a
 * backup e-mail, and for importing passwords into the vault and unlocking it. Code errors
 * distinguish expiry, too many wrong tries and a code that could not be sent.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The vault unlock reason is a lower-case subjunctive fragment without its "să" and without a full
 * stop, so it reads correctly when placed after text that ends in "să". Turning it into a complete
 * sentence would break the joined wording.
 */
export const security: TranslationOf<typeof english, "ro"> = {
  "account_security.confirm.message": "Această modificare influențează felul în care intri în cont.",
  "account_security.error.confirmation_unavailable": "Aici nu a funcționat. Confirmă în alt fel că ești tu.",
  "account_security.error.signed_out": "Nu mai ești în cont. Intră din nou pentru a continua.",
  "account_security.needs_passkey":
    "Pentru asta e nevoie de o cheie de acces pe acest dispozitiv. Dacă nu are încă, adaugă una.",
  "settings.backup_email.confirm.email": "Trimite un cod la {email}",
  "settings.backup_email.confirm.title": "Confirmă că ești tu",
  "settings.backup_email.confirm.unavailable":
    "Pe acest dispozitiv nu poți confirma că ești tu. Încearcă pe alt dispozitiv pe care ești în cont.",
  "settings.backup_email.error.code_expired": "Codul a expirat. Cere unul nou.",
  "settings.backup_email.error.invalid_email":
    "Aceasta nu pare a fi o adresă de e-mail. Verific-o și încearcă din nou.",
  "settings.backup_email.error.not_sent": "Nu s-a putut trimite codul. Încearcă din nou.",
  "settings.backup_email.error.too_many_attempts": "Prea multe coduri greșite. Cere unul nou.",
  "wallet.import.chrome_direct": "Importă parolele din Chrome",
  "wallet.import.chrome_permission":
    "Vesk citește parolele pe care Chrome le păstrează pe acest Mac. Mac-ul îți va cere permisiunea.",
  "wallet.lock.reason": "îți deblocheze seiful",
};
