/*
 * Covers, in Hungarian, cards for apps being built and for starting from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * start_request is phrased as the user speaking, with {title} inside Hungarian quotation marks.
 * edited_in needs a ready-made {duration}.
 */
export const cardsApps: TranslationOf<typeof english, "hu"> = {
  "chat.tool.activity.preparing_app": "Az alkalmazás előkészítése",
  "chat.tool.app.build": "A Vesk készítette",
  "chat.tool.app.edited": "Szerkesztve",
  "chat.tool.app.edited_in": "Szerkesztve ennyi idő alatt: {duration}",
  "create.template.explanation": "A Vesk új csevegést indít ehhez, és mindent beállít.",
  "create.template.preparing": "Beállítás",
  "create.template.start": "Indítás",
  "create.template.start_request": "Kezdjük ezzel: „{title}”.",
};
