/*
 * Supplies the Czech text for picking emoji and searching for GIFs from the composer.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * “ve službě” carries the locative case in the search placeholder, so the {provider} name can
 * follow uninflected.
 */
export const gifs: TranslationOf<typeof english, "cs"> = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "GIFy",
  "chat.composer.expressions.insert": "Vložit emoji nebo GIF",
  "chat.composer.expressions.insert_emoji": "Vložit emoji",
  "chat.composer.expressions.tabs": "Emoji nebo GIFy",
  "chat.gif.load_failed": "GIFy se nepodařilo načíst.",
  "chat.gif.no_results": "Žádné GIFy se nenašly",
  "chat.gif.search.placeholder": "Hledat ve službě {provider}",
  "chat.gif.search.suggestions": "Navrhovaná hledání GIFů",
  "chat.gif.trending": "Populární",
};
