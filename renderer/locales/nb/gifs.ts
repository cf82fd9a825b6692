/*
 * Words the Bokmål picker for emoji and GIFs, including search and its empty and failed results.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * Abbreviations take their ending after a hyphen, hence "GIF-er" and "GIF-ene". {provider} keeps
 * the search service's name out of the text.
 */
export const gifs: TranslationOf<typeof english, "nb"> = {
  "chat.composer.expressions.emoji": "Emojier",
  "chat.composer.expressions.gifs": "GIF-er",
  "chat.composer.expressions.insert": "Sett inn en emoji eller GIF",
  "chat.composer.expressions.insert_emoji": "Sett inn en emoji",
  "chat.composer.expressions.tabs": "Emojier eller GIF-er",
  "chat.gif.load_failed": "Kunne ikke laste inn GIF-ene.",
  "chat.gif.no_results": "Fant ingen GIF-er",
  "chat.gif.search.placeholder": "Søk i {provider}",
  "chat.gif.search.suggestions": "Foreslåtte GIF-søk",
  "chat.gif.trending": "Populært nå",
};
