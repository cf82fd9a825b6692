/*
 * Holds the Hungarian text for a browser form shown as a card, from opening it to its end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * The two unconfirmed texts differ in who acts: outcome_unknown says the assistant must look at
 * the page, while uncertain tells the user to close the form and ask for that. Neither may claim
 * success or failure.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "hu"> = {
  "browser.form.check_failed": "Nem sikerült betölteni az űrlapot. Próbáld újra.",
  "browser.form.close": "Űrlap bezárása",
  "browser.form.ended": "Az űrlap bezárult",
  "browser.form.expired": "Az űrlap lejárt",
  "browser.form.failed": "Nem sikerült betölteni az űrlapot. Próbáld frissíteni.",
  "browser.form.invalid_code": "Nézd meg, jó-e az ellenőrző kód",
  "browser.form.open": "Űrlap megnyitása",
  "browser.form.outcome_unknown": "Az utolsó lépés nincs megerősítve. A Vesknek meg kell néznie az oldalt.",
  "browser.form.refresh": "Űrlap frissítése",
  "browser.form.unavailable": "Az űrlap már nem érhető el",
  "browser.form.uncertain":
    "Az utolsó lépés nincs megerősítve. Zárd be az űrlapot, és kérd meg a Vesket, hogy nézze meg az oldalt.",
  "browser.form.view_status": "Állapot megtekintése",
};
