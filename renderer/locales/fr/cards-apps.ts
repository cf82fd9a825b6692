/*
 * Gives the French text for cards about apps built in a conversation and for starting from a
 * template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * "Créée" and "Modifiée" are feminine to agree with "app". The duration slot is time spent, so "12
 * s" gives "Modifiée en 12 s"; a date would not fit.
 */
export const cardsApps: TranslationOf<typeof english, "fr"> = {
  "chat.tool.activity.preparing_app": "Préparation de l’app",
  "chat.tool.app.build": "Créée par Vesk",
  "chat.tool.app.edited": "Modifiée",
  "chat.tool.app.edited_in": "Modifiée en {duration}",
  "create.template.explanation": "Vesk démarre une nouvelle discussion pour cela et prépare tout.",
  "create.template.preparing": "Préparation",
  "create.template.start": "Commencer",
  "create.template.start_request": "Commençons par « {title} ».",
};
