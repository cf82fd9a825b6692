/*
 * Contains the German texts for a web form opened from a chat, covering its actions, its end
 * states and the case where the result of the last step is unknown.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * outcome_unknown and uncertain deliberately say "nicht bestätigt" rather than "fehlgeschlagen":
 * the step may have gone through, and wording it as a failure could lead someone to submit twice.
 * ended, expired and unavailable are kept apart from the loading failures, which suggest another
 * try.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "de"> = {
  "browser.form.check_failed": "Das Formular konnte nicht geladen werden. Versuch es noch einmal.",
  "browser.form.close": "Formular schließen",
  "browser.form.ended": "Das Formular wurde geschlossen",
  "browser.form.expired": "Das Formular ist abgelaufen",
  "browser.form.failed": "Das Formular wurde nicht geladen. Versuch, es zu aktualisieren.",
  "browser.form.invalid_code": "Prüfe den Bestätigungscode",
  "browser.form.open": "Formular öffnen",
  "browser.form.outcome_unknown": "Der letzte Schritt wurde nicht bestätigt. Vesk sollte die Seite prüfen.",
  "browser.form.refresh": "Formular aktualisieren",
  "browser.form.unavailable": "Das Formular ist nicht mehr verfügbar",
  "browser.form.uncertain":
    "Der letzte Schritt wurde nicht bestätigt. Schließ das Formular und bitte Vesk, die Seite zu prüfen.",
  "browser.form.view_status": "Status ansehen",
};
