/*
 * Labels the picker for emoji and GIFs, including its tabs, search field and empty or failed
 * results.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * "Търсене в {provider}" places the name straight after a preposition, so the value should be a
 * bare name.
 */
export const gifs: TranslationOf<typeof english, "bg"> = {
  "chat.composer.expressions.emoji": "Емоджи",
  "chat.composer.expressions.gifs": "GIF анимации",
  "chat.composer.expressions.insert": "Вмъкване на емоджи или GIF",
  "chat.composer.expressions.insert_emoji": "Вмъкване на емоджи",
  "chat.composer.expressions.tabs": "Емоджи или GIF",
  "chat.gif.load_failed": "GIF анимациите не се заредиха.",
  "chat.gif.no_results": "Няма намерени GIF анимации",
  "chat.gif.search.placeholder": "Търсене в {provider}",
  "chat.gif.search.suggestions": "Предложени търсения на GIF",
  "chat.gif.trending": "Популярни",
};
