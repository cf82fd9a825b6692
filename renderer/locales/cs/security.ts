/*
 * Supplies the Czech text for confirming identity, managing a backup e-mail and importing or
 * unlocking saved passwords.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * lock.reason is a lower-case infinitive phrase without a full stop, so that it can complete a
 * longer sentence; a capital or punctuation would break that. An expired code and too many wrong
 * codes both ask for a new one, while not_sent suggests another try. chrome_permission warns that
 * the Mac will ask for consent.
 */
export const security: TranslationOf<typeof english, "cs"> = {
  "account_security.confirm.message": "Tato změna ovlivní, jak se přihlašujete.",
  "account_security.error.confirmation_unavailable":
    "Tady to nešlo. Potvrďte, že jste to vy, jiným způsobem.",
  "account_security.error.signed_out": "Vaše přihlášení skončilo. Chcete-li pokračovat, přihlaste se znovu.",
  "account_security.needs_passkey":
    "K tomu je potřeba přístupový klíč v tomto zařízení. Pokud tu ještě není, přidejte ho.",
  "settings.backup_email.confirm.email": "Poslat kód na {email}",
  "settings.backup_email.confirm.title": "Potvrďte, že jste to vy",
  "settings.backup_email.confirm.unavailable":
    "V tomto zařízení nejde ověřit, že jste to vy. Zkuste to v jiném, ve kterém Vesk používáte.",
  "settings.backup_email.error.code_expired": "Platnost kódu vypršela. Vyžádejte si nový.",
  "settings.backup_email.error.invalid_email":
    "Tohle nevypadá jako e-mailová adresa. Zkontrolujte ji a zkuste to znovu.",
  "settings.backup_email.error.not_sent": "Kód se nepodařilo poslat. Zkuste to znovu.",
  "settings.backup_email.error.too_many_attempts": "Příliš mnoho nesprávných kódů. Vyžádejte si nový.",
  "wallet.import.chrome_direct": "Importovat hesla z Chromu",
  "wallet.import.chrome_permission":
    "Vesk načte hesla, která má Chrome na tomto Macu. Mac vás požádá o povolení.",
  "wallet.lock.reason": "odemknout váš trezor",
};
