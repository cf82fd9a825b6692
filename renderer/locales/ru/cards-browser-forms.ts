import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

export const cardsBrowserForms: TranslationOf<typeof english, "ru"> = {
  "browser.form.check_failed": "Не удалось загрузить форму. Попробуй ещё раз.",
  "browser.form.close": "Закрыть форму",
  "browser.form.ended": "Форма закрыта",
  "browser.form.expired": "Срок действия формы истёк",
  "browser.form.failed": "Форма не загрузилась. Попробуй обновить её.",
  "browser.form.invalid_code": "Проверь код подтверждения",
  "browser.form.open": "Открыть форму",
  "browser.form.outcome_unknown": "Последний шаг не подтверждён. Пусть Vesk проверит страницу.",
  "browser.form.refresh": "Обновить форму",
  "browser.form.unavailable": "Форма больше недоступна",
  "browser.form.uncertain": "Последний шаг не подтверждён. Закрой форму и попроси Vesk проверить страницу.",
  "browser.form.view_status": "Посмотреть статус",
};
