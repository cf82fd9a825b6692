/*
 * Words the Czech states of a browser form: opening, refreshing, closing, expiry and failure.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * `outcome_unknown` and `uncertain` both say the last step is unconfirmed, but just the second
 * tells the user to close the form and ask Vesk to check the page. Neither may claim success or
 * failure.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "cs"> = {
  "browser.form.check_failed": "Formulář se nepodařilo načíst. Zkuste to znovu.",
  "browser.form.close": "Zavřít formulář",
  "browser.form.ended": "Formulář je zavřený",
  "browser.form.expired": "Platnost formuláře vypršela",
  "browser.form.failed": "Formulář se nenačetl. Zkuste ho obnovit.",
  "browser.form.invalid_code": "Zkontrolujte ověřovací kód",
  "browser.form.open": "Otevřít formulář",
  "browser.form.outcome_unknown": "Poslední krok není potvrzený. Vesk by měl stránku zkontrolovat.",
  "browser.form.refresh": "Obnovit formulář",
  "browser.form.unavailable": "Formulář už není k dispozici",
  "browser.form.uncertain":
    "Poslední krok není potvrzený. Zavřete formulář a požádejte Vesk, ať stránku zkontroluje.",
  "browser.form.view_status": "Zobrazit stav",
};
