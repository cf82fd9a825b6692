/*
 * Holds the Ukrainian text for app-building cards and for starting from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * Use edited_in when a duration is known and edited otherwise; {duration} must fit grammatically
 * after "за".
 */
export const cardsApps: TranslationOf<typeof english, "uk"> = {
  "chat.tool.activity.preparing_app": "Готуємо застосунок",
  "chat.tool.app.build": "Автор — Vesk",
  "chat.tool.app.edited": "Змінено",
  "chat.tool.app.edited_in": "Змінено за {duration}",
  "create.template.explanation": "Vesk почне для цього новий чат і все налаштує.",
  "create.template.preparing": "Налаштовуємо",
  "create.template.start": "Почати",
  "create.template.start_request": "Почнімо: «{title}».",
};
