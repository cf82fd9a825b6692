import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

export const cardsApps: TranslationOf<typeof english, "ru"> = {
  "chat.tool.activity.preparing_app": "Готовим приложение",
  "chat.tool.app.build": "Создано Vesk",
  "chat.tool.app.edited": "Изменено",
  "chat.tool.app.edited_in": "Изменено за {duration}",
  "create.template.explanation": "Vesk начнёт для этого новый чат и всё настроит.",
  "create.template.preparing": "Настройка",
  "create.template.start": "Начать",
  "create.template.start_request": "Давай начнём с «{title}».",
};
