/*
 * Labels the emoji and GIF picker in Hungarian, including search, trending and load failure.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * {provider} follows "itt:" so that any service name fits without a Hungarian ending, which would
 * otherwise depend on its vowels.
 */
export const gifs: TranslationOf<typeof english, "hu"> = {
  "chat.composer.expressions.emoji": "Emodzsi",
  "chat.composer.expressions.gifs": "GIF-ek",
  "chat.composer.expressions.insert": "Emodzsi vagy GIF beszúrása",
  "chat.composer.expressions.insert_emoji": "Emodzsi beszúrása",
  "chat.composer.expressions.tabs": "Emodzsi vagy GIF-ek",
  "chat.gif.load_failed": "Nem sikerült betölteni a GIF-eket.",
  "chat.gif.no_results": "Nincs ilyen GIF",
  "chat.gif.search.placeholder": "Keresés itt: {provider}",
  "chat.gif.search.suggestions": "Javasolt GIF-keresések",
  "chat.gif.trending": "Népszerű",
};
