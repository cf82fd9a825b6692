/*
 * Holds the Korean labels for the emoji and GIF picker.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * Some keys share the chat.composer prefix with the composer catalogue, so a prefix alone doesn't
 * tell which file holds a key. {provider} stands before a bare noun and takes no particle.
 */
export const gifs: TranslationOf<typeof english, "ko"> = {
  "chat.composer.expressions.emoji": "이모지",
  "chat.composer.expressions.gifs": "GIF 이미지",
  "chat.composer.expressions.insert": "이모지 또는 GIF 넣기",
  "chat.composer.expressions.insert_emoji": "이모지 넣기",
  "chat.composer.expressions.tabs": "이모지 또는 GIF",
  "chat.gif.load_failed": "GIF를 불러오지 못했어요.",
  "chat.gif.no_results": "GIF를 찾을 수 없음",
  "chat.gif.search.placeholder": "{provider} 검색",
  "chat.gif.search.suggestions": "추천 GIF 검색어",
  "chat.gif.trending": "인기",
};
