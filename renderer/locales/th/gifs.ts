/*
 * Thai text for the picker that inserts emoji or GIFs and for its GIF search.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * {provider} names the service being searched. Labels for GIFs on display share the "chat.gif"
 * prefix but live in the media module.
 */
export const gifs: TranslationOf<typeof english, "th"> = {
  "chat.composer.expressions.emoji": "อีโมจิ",
  "chat.composer.expressions.gifs": "ภาพ GIF",
  "chat.composer.expressions.insert": "แทรกอีโมจิหรือภาพ GIF",
  "chat.composer.expressions.insert_emoji": "แทรกอีโมจิ",
  "chat.composer.expressions.tabs": "อีโมจิหรือภาพ GIF",
  "chat.gif.load_failed": "โหลดภาพ GIF ไม่ได้",
  "chat.gif.no_results": "ไม่พบภาพ GIF",
  "chat.gif.search.placeholder": "ค้นหาใน {provider}",
  "chat.gif.search.suggestions": "คำค้นหาภาพ GIF ที่แนะนำ",
  "chat.gif.trending": "กำลังมาแรง",
};
