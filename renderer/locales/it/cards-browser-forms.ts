/*
 * Gives Italian wording to a browser form's controls and to its end states, such as closed,
 * expired or not loaded.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * Two entries cover a last step that was not confirmed: outcome_unknown says the assistant should
 * check the page, while uncertain asks the reader to close the form and request that check.
 * Neither may claim failure, because the step could have gone through.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "it"> = {
  "browser.form.check_failed": "Impossibile caricare il modulo. Riprova.",
  "browser.form.close": "Chiudi il modulo",
  "browser.form.ended": "Il modulo è stato chiuso",
  "browser.form.expired": "Il modulo è scaduto",
  "browser.form.failed": "Il modulo non si è caricato. Prova ad aggiornarlo.",
  "browser.form.invalid_code": "Controlla il codice di verifica",
  "browser.form.open": "Apri il modulo",
  "browser.form.outcome_unknown":
    "L’ultimo passaggio non è stato confermato. Vesk dovrebbe controllare la pagina.",
  "browser.form.refresh": "Aggiorna il modulo",
  "browser.form.unavailable": "Il modulo non è più disponibile",
  "browser.form.uncertain":
    "L’ultimo passaggio non è stato confermato. Chiudi il modulo e chiedi a Vesk di controllare la pagina.",
  "browser.form.view_status": "Vedi lo stato",
};
