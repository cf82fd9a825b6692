import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

export const gifs: TranslationOf<typeof english, "ru"> = {
  "chat.composer.expressions.emoji": "Эмодзи",
  "chat.composer.expressions.gifs": "Гифки",
  "chat.composer.expressions.insert": "Вставить эмодзи или гифку",
  "chat.composer.expressions.insert_emoji": "Вставить эмодзи",
  "chat.composer.expressions.tabs": "Эмодзи или гифки",
  "chat.gif.load_failed": "Не удалось загрузить гифки.",
  "chat.gif.no_results": "Гифки не найдены",
  "chat.gif.search.placeholder": "Поиск в {provider}",
  "chat.gif.search.suggestions": "Подсказки для поиска гифок",
  "chat.gif.trending": "Популярное",
};
