/*
 * Polish texts for app building cards and for starting a chat from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * `start_request` is worded as a message from the user, and {title} sits in Polish quotation marks
 * so it needs no inflection.
 */
export const cardsApps: TranslationOf<typeof english, "pl"> = {
  "chat.tool.activity.preparing_app": "Przygotowywanie aplikacji",
  "chat.tool.app.build": "Zbudowane przez Vesk",
  "chat.tool.app.edited": "Edytowano",
  "chat.tool.app.edited_in": "Edycja zajęła {duration}",
  "create.template.explanation": "Vesk zacznie w tym celu nowy czat i wszystko przygotuje.",
  "create.template.preparing": "Przygotowywanie",
  "create.template.start": "Zacznij",
  "create.template.start_request": "Zacznijmy od tego: „{title}”.",
};
