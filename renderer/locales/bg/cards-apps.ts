/*
 * Labels the cards for apps being prepared or edited and for starting a chat from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * The {duration} value needs its own unit, since "Редактирано за" adds none. The start request
 * carries its own Bulgarian quotation marks around the title.
 */
export const cardsApps: TranslationOf<typeof english, "bg"> = {
  "chat.tool.activity.preparing_app": "Приложението се подготвя",
  "chat.tool.app.build": "Създадено от Vesk",
  "chat.tool.app.edited": "Редактирано",
  "chat.tool.app.edited_in": "Редактирано за {duration}",
  "create.template.explanation": "Vesk започва нов чат за това и подготвя всичко.",
  "create.template.preparing": "Подготвя се",
  "create.template.start": "Започване",
  "create.template.start_request": "Да започнем: „{title}“.",
};
