import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

export const cardsBrowserForms: TranslationOf<typeof english, "sv"> = {
  "browser.form.check_failed": "Det gick inte att hämta formuläret. Försök igen.",
  "browser.form.close": "Stäng formuläret",
  "browser.form.ended": "Formuläret stängdes",
  "browser.form.expired": "Formuläret har gått ut",
  "browser.form.failed": "Det gick inte att hämta formuläret. Prova att uppdatera det.",
  "browser.form.invalid_code": "Kontrollera verifieringskoden",
  "browser.form.open": "Öppna formuläret",
  "browser.form.outcome_unknown": "Det sista steget bekräftades inte. Vesk bör kontrollera sidan.",
  "browser.form.refresh": "Uppdatera formuläret",
  "browser.form.unavailable": "Formuläret är inte längre tillgängligt",
  "browser.form.uncertain":
    "Det sista steget bekräftades inte. Stäng formuläret och be Vesk kontrollera sidan.",
  "browser.form.view_status": "Visa status",
};
