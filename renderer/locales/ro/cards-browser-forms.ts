/*
 * Describes in Romanian the life of a browser form: opening, refreshing, closing, expiring, and a
 * last step whose result is unknown.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * outcome_unknown and uncertain share their first sentence but differ in who acts: the first says
 * Vesk should check the page, the second tells the reader to close the form and ask for that
 * check. The failed text advises a refresh with the same verb as the refresh label, so the two
 * should change together.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "ro"> = {
  "browser.form.check_failed": "Nu s-a putut încărca formularul. Încearcă din nou.",
  "browser.form.close": "Închide formularul",
  "browser.form.ended": "Formularul a fost închis",
  "browser.form.expired": "Formularul a expirat",
  "browser.form.failed": "Formularul nu s-a încărcat. Încearcă să-l reîmprospătezi.",
  "browser.form.invalid_code": "Verifică codul de verificare",
  "browser.form.open": "Deschide formularul",
  "browser.form.outcome_unknown": "Ultimul pas nu a fost confirmat. Vesk ar trebui să verifice pagina.",
  "browser.form.refresh": "Reîmprospătează formularul",
  "browser.form.unavailable": "Formularul nu mai este disponibil",
  "browser.form.uncertain":
    "Ultimul pas nu a fost confirmat. Închide formularul și cere-i lui Vesk să verifice pagina.",
  "browser.form.view_status": "Vezi starea",
};
