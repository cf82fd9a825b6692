/*
 * Supplies the Greek wording for a web form shown to the user, covering its actions, its failures
 * and the ways it can end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * Two texts cover an unconfirmed last step: "outcome_unknown" says Vesk will have to check the
 * page, "uncertain" tells the user to close the form and ask for that check. Neither claims
 * success or failure.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "el"> = {
  "browser.form.check_failed": "Δεν ήταν δυνατή η φόρτωση της φόρμας. Δοκίμασε ξανά.",
  "browser.form.close": "Κλείσιμο της φόρμας",
  "browser.form.ended": "Η φόρμα έκλεισε",
  "browser.form.expired": "Η φόρμα έληξε",
  "browser.form.failed": "Η φόρμα δεν φορτώθηκε. Δοκίμασε να την ανανεώσεις.",
  "browser.form.invalid_code": "Έλεγξε τον κωδικό επαλήθευσης",
  "browser.form.open": "Άνοιγμα της φόρμας",
  "browser.form.outcome_unknown":
    "Το τελευταίο βήμα δεν επιβεβαιώθηκε. Το Vesk θα πρέπει να ελέγξει τη σελίδα.",
  "browser.form.refresh": "Ανανέωση της φόρμας",
  "browser.form.unavailable": "Η φόρμα δεν είναι πια διαθέσιμη",
  "browser.form.uncertain":
    "Το τελευταίο βήμα δεν επιβεβαιώθηκε. Κλείσε τη φόρμα και ζήτησε από το Vesk να ελέγξει τη σελίδα.",
  "browser.form.view_status": "Προβολή της κατάστασης",
};
