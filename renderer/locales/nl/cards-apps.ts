/*
 * Gives the Dutch labels for apps that Vesk builds or edits and for templates that open a new
 * chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * The edited label exists with and without {duration}, so an unknown duration leaves no gap.
 * start_request is a whole sentence in the user's voice, with {title} in curly quotes to set it
 * off from the words around it.
 */
export const cardsApps: TranslationOf<typeof english, "nl"> = {
  "chat.tool.activity.preparing_app": "De app wordt voorbereid",
  "chat.tool.app.build": "Gebouwd door Vesk",
  "chat.tool.app.edited": "Bewerkt",
  "chat.tool.app.edited_in": "Bewerkt in {duration}",
  "create.template.explanation": "Vesk begint hiervoor een nieuwe chat en stelt alles in.",
  "create.template.preparing": "Wordt ingesteld",
  "create.template.start": "Starten",
  "create.template.start_request": "Laten we beginnen met ‘{title}’.",
};
