/*
 * Gives the Malay labels for choosing an emoji or GIF and for searching GIFs, including the empty
 * and failed results.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * The keys share the "chat.composer" prefix with the message field's texts, so the prefix alone
 * doesn't tell which object holds a key.
 */
export const gifs: TranslationOf<typeof english, "ms"> = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "GIF",
  "chat.composer.expressions.insert": "Masukkan emoji atau GIF",
  "chat.composer.expressions.insert_emoji": "Masukkan emoji",
  "chat.composer.expressions.tabs": "Emoji atau GIF",
  "chat.gif.load_failed": "Tidak dapat memuatkan GIF.",
  "chat.gif.no_results": "Tiada GIF ditemukan",
  "chat.gif.search.placeholder": "Cari dalam {provider}",
  "chat.gif.search.suggestions": "Carian GIF yang dicadangkan",
  "chat.gif.trending": "Sohor kini",
};
