/*
 * Supplies the Romanian text for the picker that inserts emoji and GIFs, including its tabs,
 * search field, suggestions, and empty and failed states. An empty result and a failed load have
 * separate messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * {provider} follows "Caută în", so it should be a bare name that reads well after a preposition.
 */
export const gifs: TranslationOf<typeof english, "ro"> = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "GIF-uri",
  "chat.composer.expressions.insert": "Inserează un emoji sau un GIF",
  "chat.composer.expressions.insert_emoji": "Inserează un emoji",
  "chat.composer.expressions.tabs": "Emoji sau GIF-uri",
  "chat.gif.load_failed": "Nu s-au putut încărca GIF-urile.",
  "chat.gif.no_results": "Niciun GIF găsit",
  "chat.gif.search.placeholder": "Caută în {provider}",
  "chat.gif.search.suggestions": "Căutări de GIF-uri sugerate",
  "chat.gif.trending": "Populare",
};
