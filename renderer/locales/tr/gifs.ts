/*
 * Supplies the Turkish wording for the emoji and GIF picker, in a table whose type is tied to the
 * English one. Both imports are type-only, so loading this table never loads the English texts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * The postposition "içinde" follows {provider}, so no case ending has to be fitted to a name that
 * is unknown here.
 */
export const gifs: TranslationOf<typeof english, "tr"> = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "GIF’ler",
  "chat.composer.expressions.insert": "Emoji veya GIF ekle",
  "chat.composer.expressions.insert_emoji": "Emoji ekle",
  "chat.composer.expressions.tabs": "Emoji veya GIF’ler",
  "chat.gif.load_failed": "GIF’ler yüklenemedi.",
  "chat.gif.no_results": "GIF bulunamadı",
  "chat.gif.search.placeholder": "{provider} içinde ara",
  "chat.gif.search.suggestions": "Önerilen GIF aramaları",
  "chat.gif.trending": "Öne çıkanlar",
};
