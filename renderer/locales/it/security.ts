/*
 * Holds the Italian text for confirming identity before a sign-in change, for verifying a backup
 * email with a code, and for importing passwords from Chrome. The English catalogue is imported
 * only as a type, so it shapes this object without being loaded at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The code errors tell the user different things to do: after an expired code or too many wrong
 * ones they must request a new one, while a failed send only asks for another try.
 * `wallet.lock.reason` is a lowercase infinitive without a full stop, so it reads as the tail of a
 * longer sentence and not as a message of its own.
 */
export const security: TranslationOf<typeof english, "it"> = {
  "account_security.confirm.message": "Questa modifica riguarda il modo in cui accedi.",
  "account_security.error.confirmation_unavailable":
    "Qui non ha funzionato. Conferma in un altro modo che sei tu.",
  "account_security.error.signed_out": "La tua sessione è terminata. Accedi di nuovo per continuare.",
  "account_security.needs_passkey":
    "Per questo serve una passkey su questo dispositivo. Se non c’è ancora, aggiungine una.",
  "settings.backup_email.confirm.email": "Invia un codice a {email}",
  "settings.backup_email.confirm.title": "Conferma che sei tu",
  "settings.backup_email.confirm.unavailable":
    "Su questo dispositivo non è possibile confermare che sei tu. Riprova su un altro in cui hai già effettuato l’accesso.",
  "settings.backup_email.error.code_expired": "Il codice è scaduto. Chiedine uno nuovo.",
  "settings.backup_email.error.invalid_email": "Questo non sembra un indirizzo email. Controllalo e riprova.",
  "settings.backup_email.error.not_sent": "Impossibile inviare il codice. Riprova.",
  "settings.backup_email.error.too_many_attempts": "Troppi codici sbagliati. Chiedine uno nuovo.",
  "wallet.import.chrome_direct": "Importa le password da Chrome",
  "wallet.import.chrome_permission":
    "Vesk legge le password che Chrome conserva su questo Mac. Il Mac ti chiederà l’autorizzazione.",
  "wallet.lock.reason": "sbloccare la tua cassaforte",
};
