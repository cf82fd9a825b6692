/*
 * Words the emoji and GIF picker in Traditional Chinese, including its search and trending list.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * A search without results and a failed load have separate texts, so an error isn't taken for an
 * empty result.
 */
export const gifs: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.composer.expressions.emoji": "表情符號",
  "chat.composer.expressions.gifs": "GIF 動圖",
  "chat.composer.expressions.insert": "插入表情符號或 GIF",
  "chat.composer.expressions.insert_emoji": "插入表情符號",
  "chat.composer.expressions.tabs": "表情符號或 GIF",
  "chat.gif.load_failed": "無法載入 GIF。",
  "chat.gif.no_results": "找不到 GIF",
  "chat.gif.search.placeholder": "搜尋 {provider}",
  "chat.gif.search.suggestions": "建議的 GIF 搜尋",
  "chat.gif.trending": "熱門",
};
