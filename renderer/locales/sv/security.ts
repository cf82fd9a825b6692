import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

export const security: TranslationOf<typeof english, "sv"> = {
  "account_security.confirm.message": "Ändringen påverkar hur du loggar in.",
  "account_security.error.confirmation_unavailable":
    "Det fungerade inte här. Bekräfta på ett annat sätt att det är du.",
  "account_security.error.signed_out": "Du har loggats ut. Logga in igen för att fortsätta.",
  "account_security.needs_passkey":
    "För detta behövs en lösennyckel på den här enheten. Lägg till en om den saknas.",
  "settings.backup_email.confirm.email": "Skicka en kod till {email}",
  "settings.backup_email.confirm.title": "Bekräfta att det är du",
  "settings.backup_email.confirm.unavailable":
    "Det går inte att bekräfta på den här enheten att det är du. Försök igen på en annan där du är inloggad.",
  "settings.backup_email.error.code_expired": "Koden har gått ut. Be om en ny.",
  "settings.backup_email.error.invalid_email":
    "Det ser inte ut som en mejladress. Kontrollera den och försök igen.",
  "settings.backup_email.error.not_sent": "Det gick inte att skicka koden. Försök igen.",
  "settings.backup_email.error.too_many_attempts": "För många felaktiga koder. Be om en ny.",
  "wallet.import.chrome_direct": "Importera lösenord från Chrome",
  "wallet.import.chrome_permission":
    "Vesk läser lösenorden som Chrome har sparat på den här datorn. Datorn kommer att be om ditt tillstånd.",
  "wallet.lock.reason": "låsa upp ditt valv",
};
