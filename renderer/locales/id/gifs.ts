/*
 * Indonesian labels and search messages for the emoji and GIF picker.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * Separate insert labels exist for emoji with GIFs and for emoji alone. A failed load and an empty
 * search also have different texts, so an error doesn't look like no matches.
 */
export const gifs: TranslationOf<typeof english, "id"> = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "GIF",
  "chat.composer.expressions.insert": "Sisipkan emoji atau GIF",
  "chat.composer.expressions.insert_emoji": "Sisipkan emoji",
  "chat.composer.expressions.tabs": "Emoji atau GIF",
  "chat.gif.load_failed": "Tidak bisa memuat GIF.",
  "chat.gif.no_results": "GIF tidak ditemukan",
  "chat.gif.search.placeholder": "Cari di {provider}",
  "chat.gif.search.suggestions": "Saran pencarian GIF",
  "chat.gif.trending": "Sedang tren",
};
