/*
 * Holds the Hungarian wording for confirming the user's identity, verifying a backup email
 * address, importing passwords from Chrome and unlocking the vault. It is a flat table of dotted
 * keys with no logic, and the English table comes in purely as a type, so nothing from it is
 * loaded at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * `wallet.lock.reason` is a lowercase infinitive phrase with no full stop, because it reads as the
 * tail of a longer sentence; capitalising or punctuating it would break that sentence. `{email}`
 * sits after "ide:" so the address needs no Hungarian case ending.
 */
export const security: TranslationOf<typeof english, "hu"> = {
  "account_security.confirm.message": "Ez a módosítás érinti, hogyan jelentkezel be.",
  "account_security.error.confirmation_unavailable": "Ez itt nem sikerült. Igazold magad más módon.",
  "account_security.error.signed_out": "Már nem vagy bejelentkezve. A folytatáshoz jelentkezz be újra.",
  "account_security.needs_passkey": "Ehhez jelkulcs kell ezen az eszközön. Ha még nincs, adj hozzá egyet.",
  "settings.backup_email.confirm.email": "Kód küldése ide: {email}",
  "settings.backup_email.confirm.title": "Igazold, hogy te vagy az",
  "settings.backup_email.confirm.unavailable":
    "Ezen az eszközön nincs mód igazolni, hogy te vagy az. Próbáld egy másikon, amelyen be vagy jelentkezve.",
  "settings.backup_email.error.code_expired": "Ez a kód lejárt. Kérj újat.",
  "settings.backup_email.error.invalid_email": "Ez nem tűnik e-mail-címnek. Ellenőrizd, és próbáld újra.",
  "settings.backup_email.error.not_sent": "Nem sikerült elküldeni a kódot. Próbáld újra.",
  "settings.backup_email.error.too_many_attempts": "Túl sok hibás kód. Kérj újat.",
  "wallet.import.chrome_direct": "Jelszavak importálása a Chrome-ból",
  "wallet.import.chrome_permission":
    "A Vesk beolvassa a jelszavakat, amelyeket a Chrome ezen a Macen őriz. A Mac az engedélyedet fogja kérni.",
  "wallet.lock.reason": "feloldani a széfedet",
};
