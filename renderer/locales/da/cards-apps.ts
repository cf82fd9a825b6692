/*
 * Supplies the Danish texts for cards about apps that Vesk builds and for starting from a
 * template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * "create.template.start_request" is phrased as something the person says to Vesk, unlike the
 * labels around it, so keep it a full sentence.
 */
export const cardsApps: TranslationOf<typeof english, "da"> = {
  "chat.tool.activity.preparing_app": "Forbereder appen",
  "chat.tool.app.build": "Bygget af Vesk",
  "chat.tool.app.edited": "Redigeret",
  "chat.tool.app.edited_in": "Redigeret på {duration}",
  "create.template.explanation": "Vesk starter en ny chat til det og sætter det hele op.",
  "create.template.preparing": "Sætter op",
  "create.template.start": "Start",
  "create.template.start_request": "Lad os begynde med ”{title}”.",
};
