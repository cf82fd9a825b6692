/*
 * Holds the Polish wording for confirming the user's identity, backup e-mail codes, passkeys and
 * importing passwords from Chrome on a Mac.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * An expired code and too many wrong codes both send the user for a new code, because retyping the
 * old one can't help; not_sent asks for another try instead. The wallet.lock.reason text starts in
 * lower case and has no full stop, so it reads as the end of a longer sentence and should keep
 * that form.
 */
export const security: TranslationOf<typeof english, "pl"> = {
  "account_security.confirm.message": "Ta zmiana dotyczy Twojego sposobu logowania.",
  "account_security.error.confirmation_unavailable":
    "Tutaj to się nie udało. Potwierdź w inny sposób, że to Ty.",
  "account_security.error.signed_out": "Wylogowano Cię. Zaloguj się ponownie, aby kontynuować.",
  "account_security.needs_passkey":
    "Do tego potrzebny jest klucz dostępu na tym urządzeniu. Jeśli go jeszcze nie ma, dodaj go.",
  "settings.backup_email.confirm.email": "Wyślij kod na adres {email}",
  "settings.backup_email.confirm.title": "Potwierdź, że to Ty",
  "settings.backup_email.confirm.unavailable":
    "Na tym urządzeniu nie da się potwierdzić, że to Ty. Spróbuj na innym, na którym korzystasz z Vesk.",
  "settings.backup_email.error.code_expired": "Ten kod wygasł. Poproś o nowy.",
  "settings.backup_email.error.invalid_email":
    "To nie wygląda na adres e-mail. Sprawdź go i spróbuj ponownie.",
  "settings.backup_email.error.not_sent": "Nie udało się wysłać kodu. Spróbuj ponownie.",
  "settings.backup_email.error.too_many_attempts": "Za dużo błędnych kodów. Poproś o nowy.",
  "wallet.import.chrome_direct": "Importuj hasła z Chrome",
  "wallet.import.chrome_permission":
    "Vesk odczyta hasła, które Chrome przechowuje na tym Macu. Mac poprosi Cię o zgodę.",
  "wallet.lock.reason": "odblokować Twój Sejf",
};
