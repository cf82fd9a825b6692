/*
 * Carries the Bengali text of the emoji and GIF picker.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * "load_failed" and "no_results" stay distinct: one is an error, the other a search that found
 * nothing. {provider} is followed by a separate word, so any name fits without an ending.
 */
export const gifs: TranslationOf<typeof english, "bn"> = {
  "chat.composer.expressions.emoji": "ইমোজি",
  "chat.composer.expressions.gifs": "GIF ছবি",
  "chat.composer.expressions.insert": "ইমোজি বা GIF বসান",
  "chat.composer.expressions.insert_emoji": "ইমোজি বসান",
  "chat.composer.expressions.tabs": "ইমোজি বা GIF",
  "chat.gif.load_failed": "GIF লোড করা যায়নি।",
  "chat.gif.no_results": "কোনো GIF পাওয়া যায়নি",
  "chat.gif.search.placeholder": "{provider} থেকে খুঁজুন",
  "chat.gif.search.suggestions": "GIF খোঁজার পরামর্শ",
  "chat.gif.trending": "ট্রেন্ডিং",
};
