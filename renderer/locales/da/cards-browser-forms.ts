/*
 * Supplies the Danish texts for a browser form shown in a card, from opening it to its being
 * closed, expired or left in doubt.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * An unconfirmed last step is kept apart from a failure: the step may have gone through, so both
 * texts for it point to checking the page instead of trying again, which could repeat it.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "da"> = {
  "browser.form.check_failed": "Formularen kunne ikke indlæses. Prøv igen.",
  "browser.form.close": "Luk formularen",
  "browser.form.ended": "Formularen blev lukket",
  "browser.form.expired": "Formularen er udløbet",
  "browser.form.failed": "Formularen blev ikke indlæst. Prøv at indlæse den igen.",
  "browser.form.invalid_code": "Tjek bekræftelseskoden",
  "browser.form.open": "Åbn formularen",
  "browser.form.outcome_unknown": "Det sidste trin blev ikke bekræftet. Vesk bør tjekke siden.",
  "browser.form.refresh": "Indlæs formularen igen",
  "browser.form.unavailable": "Formularen er ikke længere tilgængelig",
  "browser.form.uncertain":
    "Det sidste trin blev ikke bekræftet. Luk formularen, og bed Vesk om at tjekke siden.",
  "browser.form.view_status": "Se status",
};
