/*
 * Polish texts for a browser form shown in chat: opening, refreshing, closing and the ways it can
 * end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * `outcome_unknown` and `uncertain` both say the last step was not confirmed, so neither may be
 * shown as success or failure. Only `uncertain` tells the user to close the form and ask for a
 * check.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "pl"> = {
  "browser.form.check_failed": "Nie udało się wczytać formularza. Spróbuj ponownie.",
  "browser.form.close": "Zamknij formularz",
  "browser.form.ended": "Formularz został zamknięty",
  "browser.form.expired": "Formularz wygasł",
  "browser.form.failed": "Formularz się nie wczytał. Spróbuj go odświeżyć.",
  "browser.form.invalid_code": "Sprawdź kod weryfikacyjny",
  "browser.form.open": "Otwórz formularz",
  "browser.form.outcome_unknown": "Ostatni krok nie został potwierdzony. Vesk powinien sprawdzić stronę.",
  "browser.form.refresh": "Odśwież formularz",
  "browser.form.unavailable": "Formularz nie jest już dostępny",
  "browser.form.uncertain":
    "Ostatni krok nie został potwierdzony. Zamknij formularz i poproś Vesk o sprawdzenie strony.",
  "browser.form.view_status": "Zobacz stan",
};
