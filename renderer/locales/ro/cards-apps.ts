/*
 * Supplies the Romanian text for app cards and for starting a conversation from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * "Construită" and "Editată" are feminine because they describe "aplicația". start_request is
 * phrased as the reader's own message, and its „ ” marks are the Romanian quotation pair around
 * {title}.
 */
export const cardsApps: TranslationOf<typeof english, "ro"> = {
  "chat.tool.activity.preparing_app": "Se pregătește aplicația",
  "chat.tool.app.build": "Construită de Vesk",
  "chat.tool.app.edited": "Editată",
  "chat.tool.app.edited_in": "Editată în {duration}",
  "create.template.explanation": "Vesk începe o conversație nouă pentru asta și pregătește totul.",
  "create.template.preparing": "Se pregătește",
  "create.template.start": "Începe",
  "create.template.start_request": "Hai să începem cu „{title}”.",
};
