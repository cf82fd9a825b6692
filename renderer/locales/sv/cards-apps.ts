import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

export const cardsApps: TranslationOf<typeof english, "sv"> = {
  "chat.tool.activity.preparing_app": "Förbereder appen",
  "chat.tool.app.build": "Byggd av Vesk",
  "chat.tool.app.edited": "Redigerad",
  "chat.tool.app.edited_in": "Redigerad på {duration}",
  "create.template.explanation": "Vesk startar en ny chatt för det här och ordnar allt.",
  "create.template.preparing": "Ställer i ordning",
  "create.template.start": "Starta",
  "create.template.start_request": "Vi börjar med ”{title}”.",
};
