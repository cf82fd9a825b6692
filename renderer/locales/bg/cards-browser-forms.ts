/*
 * Covers the life of a browser form card in Bulgarian: opening, refreshing, closing, expiry and an
 * unconfirmed last step.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * The outcome_unknown and uncertain texts say only that the step is unconfirmed. Calling it failed
 * would invite the user to repeat something that may have gone through; the second also asks them
 * to close the form first.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "bg"> = {
  "browser.form.check_failed": "Формулярът не се зареди. Опитайте отново.",
  "browser.form.close": "Затваряне на формуляра",
  "browser.form.ended": "Формулярът беше затворен",
  "browser.form.expired": "Формулярът е изтекъл",
  "browser.form.failed": "Формулярът не се зареди. Опитайте да го обновите.",
  "browser.form.invalid_code": "Проверете кода за потвърждение",
  "browser.form.open": "Отваряне на формуляра",
  "browser.form.outcome_unknown": "Последната стъпка не е потвърдена. Vesk трябва да провери страницата.",
  "browser.form.refresh": "Обновяване на формуляра",
  "browser.form.unavailable": "Формулярът вече не е достъпен",
  "browser.form.uncertain":
    "Последната стъпка не е потвърдена. Затворете формуляра и помолете Vesk да провери страницата.",
  "browser.form.view_status": "Преглед на състоянието",
};
