/*
 * Gives the emoji and GIF picker its German labels, search texts and messages for failed or empty
 * results.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * {provider} comes before the verb because German puts the infinitive last, so the slot can't move
 * to the end.
 */
export const gifs: TranslationOf<typeof english, "de"> = {
  "chat.composer.expressions.emoji": "Emojis",
  "chat.composer.expressions.gifs": "GIFs",
  "chat.composer.expressions.insert": "Emoji oder GIF einfügen",
  "chat.composer.expressions.insert_emoji": "Emoji einfügen",
  "chat.composer.expressions.tabs": "Emojis oder GIFs",
  "chat.gif.load_failed": "Die GIFs konnten nicht geladen werden.",
  "chat.gif.no_results": "Keine GIFs gefunden",
  "chat.gif.search.placeholder": "{provider} durchsuchen",
  "chat.gif.search.suggestions": "Vorgeschlagene GIF-Suchen",
  "chat.gif.trending": "Im Trend",
};
