/*
 * Labels the picker for emojis and GIFs in Danish, including its search, suggestions and empty or
 * failed states.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * {provider} takes the name of the search service. "GIF’er" uses the curly apostrophe throughout,
 * so keep that character in new entries.
 */
export const gifs: TranslationOf<typeof english, "da"> = {
  "chat.composer.expressions.emoji": "Emojis",
  "chat.composer.expressions.gifs": "GIF’er",
  "chat.composer.expressions.insert": "Indsæt en emoji eller en GIF",
  "chat.composer.expressions.insert_emoji": "Indsæt en emoji",
  "chat.composer.expressions.tabs": "Emojis eller GIF’er",
  "chat.gif.load_failed": "GIF’erne kunne ikke indlæses.",
  "chat.gif.no_results": "Ingen GIF’er fundet",
  "chat.gif.search.placeholder": "Søg på {provider}",
  "chat.gif.search.suggestions": "Foreslåede GIF-søgninger",
  "chat.gif.trending": "Populært lige nu",
};
