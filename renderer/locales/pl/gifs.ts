/*
 * Holds the Polish wording for the picker that inserts emoji or GIFs into a message, including its
 * search, empty and failed states.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * The search placeholder takes the service's name from {provider}, so no name is fixed here. An
 * empty result and a failed load have separate texts.
 */
export const gifs: TranslationOf<typeof english, "pl"> = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "GIF-y",
  "chat.composer.expressions.insert": "Wstaw emoji lub GIF",
  "chat.composer.expressions.insert_emoji": "Wstaw emoji",
  "chat.composer.expressions.tabs": "Emoji lub GIF-y",
  "chat.gif.load_failed": "Nie udało się wczytać GIF-ów.",
  "chat.gif.no_results": "Nie znaleziono GIF-ów",
  "chat.gif.search.placeholder": "Szukaj w {provider}",
  "chat.gif.search.suggestions": "Proponowane wyszukiwania GIF-ów",
  "chat.gif.trending": "Na czasie",
};
