/*
 * Supplies the Ukrainian text for a browser form opened from a chat, including its expiry and
 * failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * The outcome_unknown and uncertain texts avoid "try again" on purpose of meaning: the last step
 * may already have gone through, so they send the user to have the page checked instead of
 * repeating it.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "uk"> = {
  "browser.form.check_failed": "Не вдалося завантажити форму. Спробуй ще раз.",
  "browser.form.close": "Закрити форму",
  "browser.form.ended": "Форму закрито",
  "browser.form.expired": "Термін дії форми минув",
  "browser.form.failed": "Форма не завантажилася. Спробуй оновити її.",
  "browser.form.invalid_code": "Перевір код підтвердження",
  "browser.form.open": "Відкрити форму",
  "browser.form.outcome_unknown": "Останній крок не підтверджено. Нехай Vesk перевірить сторінку.",
  "browser.form.refresh": "Оновити форму",
  "browser.form.unavailable": "Форма більше недоступна",
  "browser.form.uncertain": "Останній крок не підтверджено. Закрий форму й попроси Vesk перевірити сторінку.",
  "browser.form.view_status": "Переглянути стан",
};
