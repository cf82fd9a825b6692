/*
 * Provides the Arabic labels for the emoji and GIF picker, together with its search, empty and
 * failure texts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * load_failed and no_results stay distinct: one reports a failed load, the other a search without
 * matches. {provider} is filled in by name.
 */
export const gifs: TranslationOf<typeof english, "ar"> = {
  "chat.composer.expressions.emoji": "الرموز التعبيرية",
  "chat.composer.expressions.gifs": "صور GIF",
  "chat.composer.expressions.insert": "إدراج رمز تعبيري أو صورة GIF",
  "chat.composer.expressions.insert_emoji": "إدراج رمز تعبيري",
  "chat.composer.expressions.tabs": "الرموز التعبيرية أو صور GIF",
  "chat.gif.load_failed": "تعذّر تحميل صور GIF.",
  "chat.gif.no_results": "لا توجد صور GIF مطابقة",
  "chat.gif.search.placeholder": "البحث في {provider}",
  "chat.gif.search.suggestions": "عمليات بحث مقترحة عن صور GIF",
  "chat.gif.trending": "الرائجة",
};
