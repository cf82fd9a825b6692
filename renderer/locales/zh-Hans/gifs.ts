/*
 * Simplified Chinese text for the emoji and GIF picker and its search.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * insert covers emoji and GIFs together, while insert_emoji mentions emoji alone, so the two
 * labels cannot replace each other.
 */
export const gifs: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.composer.expressions.emoji": "表情符号",
  "chat.composer.expressions.gifs": "动图",
  "chat.composer.expressions.insert": "插入表情符号或动图",
  "chat.composer.expressions.insert_emoji": "插入表情符号",
  "chat.composer.expressions.tabs": "表情符号或动图",
  "chat.gif.load_failed": "无法载入动图。",
  "chat.gif.no_results": "未找到动图",
  "chat.gif.search.placeholder": "搜索 {provider}",
  "chat.gif.search.suggestions": "建议的动图搜索",
  "chat.gif.trending": "热门",
};
