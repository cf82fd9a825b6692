/*
 * Contains the Dutch text for a browser form: opening, refreshing and closing it, and the ways it
 * can end or fail. The messages differ mainly in what the user is told to do next.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * outcome_unknown and uncertain both say that the last step is unconfirmed, but only uncertain
 * tells the user to close the form first. Neither invites a repeat of the step, since it may
 * already have gone through; keep that difference from the plain "Probeer het opnieuw" messages.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "nl"> = {
  "browser.form.check_failed": "Het formulier kon niet worden geladen. Probeer het opnieuw.",
  "browser.form.close": "Formulier sluiten",
  "browser.form.ended": "Het formulier is gesloten",
  "browser.form.expired": "Het formulier is verlopen",
  "browser.form.failed": "Het formulier is niet geladen. Probeer het te vernieuwen.",
  "browser.form.invalid_code": "Controleer de verificatiecode",
  "browser.form.open": "Formulier openen",
  "browser.form.outcome_unknown": "De laatste stap is niet bevestigd. Laat Vesk de pagina controleren.",
  "browser.form.refresh": "Formulier vernieuwen",
  "browser.form.unavailable": "Het formulier is niet meer beschikbaar",
  "browser.form.uncertain":
    "De laatste stap is niet bevestigd. Sluit het formulier en vraag Vesk om de pagina te controleren.",
  "browser.form.view_status": "Status bekijken",
};
