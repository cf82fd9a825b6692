/*
 * Gives the Dutch text for the emoji and GIF picker.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * The plural "GIF's" takes an apostrophe in Dutch, which the double-quoted strings allow without
 * escaping. {provider} keeps the name of the search service out of the translation.
 */
export const gifs: TranslationOf<typeof english, "nl"> = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "GIF's",
  "chat.composer.expressions.insert": "Emoji of GIF invoegen",
  "chat.composer.expressions.insert_emoji": "Emoji invoegen",
  "chat.composer.expressions.tabs": "Emoji of GIF's",
  "chat.gif.load_failed": "De GIF's konden niet worden geladen.",
  "chat.gif.no_results": "Geen GIF's gevonden",
  "chat.gif.search.placeholder": "{provider} doorzoeken",
  "chat.gif.search.suggestions": "Voorgestelde zoekopdrachten voor GIF's",
  "chat.gif.trending": "Populair",
};
