/*
 * Provides Bokmål text for app cards and for starting a new chat from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * "Redigert på {duration}" tells how long the edit took, not when it happened. start_request is
 * phrased as the user's own words.
 */
export const cardsApps: TranslationOf<typeof english, "nb"> = {
  "chat.tool.activity.preparing_app": "Gjør klar appen",
  "chat.tool.app.build": "Bygget av Vesk",
  "chat.tool.app.edited": "Redigert",
  "chat.tool.app.edited_in": "Redigert på {duration}",
  "create.template.explanation": "Vesk starter en ny chat for dette og setter opp alt.",
  "create.template.preparing": "Setter opp",
  "create.template.start": "Start",
  "create.template.start_request": "La oss starte med «{title}».",
};
