/*
 * Holds the Czech texts for apps that Vesk builds and for starting a chat from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * `start_request` wraps `{title}` in Czech quotation marks, so a title passed with its own quotes
 * would show them twice.
 */
export const cardsApps: TranslationOf<typeof english, "cs"> = {
  "chat.tool.activity.preparing_app": "Příprava aplikace",
  "chat.tool.app.build": "Vytvořil Vesk",
  "chat.tool.app.edited": "Upraveno",
  "chat.tool.app.edited_in": "Upraveno za {duration}",
  "create.template.explanation": "Vesk na to založí nový chat a všechno připraví.",
  "create.template.preparing": "Příprava",
  "create.template.start": "Začít",
  "create.template.start_request": "Začněme s „{title}“.",
};
