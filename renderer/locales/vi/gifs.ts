/*
 * Vietnamese text for the emoji and GIF picker and its search.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * insert and insert_emoji differ in whether GIFs are offered, so the label should match what the
 * picker shows. The provider slot takes the search service's name.
 */
export const gifs: TranslationOf<typeof english, "vi"> = {
  "chat.composer.expressions.emoji": "Biểu tượng cảm xúc",
  "chat.composer.expressions.gifs": "Ảnh GIF",
  "chat.composer.expressions.insert": "Chèn biểu tượng cảm xúc hoặc ảnh GIF",
  "chat.composer.expressions.insert_emoji": "Chèn biểu tượng cảm xúc",
  "chat.composer.expressions.tabs": "Biểu tượng cảm xúc hoặc ảnh GIF",
  "chat.gif.load_failed": "Không thể tải ảnh GIF.",
  "chat.gif.no_results": "Không tìm thấy ảnh GIF nào",
  "chat.gif.search.placeholder": "Tìm trên {provider}",
  "chat.gif.search.suggestions": "Gợi ý tìm ảnh GIF",
  "chat.gif.trending": "Thịnh hành",
};
