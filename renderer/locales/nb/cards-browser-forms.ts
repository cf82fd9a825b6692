/*
 * Covers in Bokmål the life of a browser form, from opening and refreshing to expiry, failure or
 * an unconfirmed last step.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * The outcome_unknown and uncertain texts share their first sentence, but the second also tells
 * the user to close the form. Neither says to try again, since the last step may already have gone
 * through.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "nb"> = {
  "browser.form.check_failed": "Kunne ikke laste inn skjemaet. Prøv igjen.",
  "browser.form.close": "Lukk skjemaet",
  "browser.form.ended": "Skjemaet ble lukket",
  "browser.form.expired": "Skjemaet er utløpt",
  "browser.form.failed": "Kunne ikke laste inn skjemaet. Prøv å oppdatere det.",
  "browser.form.invalid_code": "Sjekk bekreftelseskoden",
  "browser.form.open": "Åpne skjemaet",
  "browser.form.outcome_unknown": "Det siste trinnet ble ikke bekreftet. Vesk bør sjekke siden.",
  "browser.form.refresh": "Oppdater skjemaet",
  "browser.form.unavailable": "Skjemaet er ikke lenger tilgjengelig",
  "browser.form.uncertain":
    "Det siste trinnet ble ikke bekreftet. Lukk skjemaet, og be Vesk om å sjekke siden.",
  "browser.form.view_status": "Se status",
};
