import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

export const gifs: TranslationOf<typeof english, "uk"> = {
  "chat.composer.expressions.emoji": "Емодзі",
  "chat.composer.expressions.gifs": "GIF-анімації",
  "chat.composer.expressions.insert": "Вставити емодзі або GIF",
  "chat.composer.expressions.insert_emoji": "Вставити емодзі",
  "chat.composer.expressions.tabs": "Емодзі або GIF",
  "chat.gif.load_failed": "Не вдалося завантажити GIF.",
  "chat.gif.no_results": "GIF не знайдено",
  "chat.gif.search.placeholder": "Пошук у {provider}",
  "chat.gif.search.suggestions": "Запропоновані пошуки GIF",
  "chat.gif.trending": "Популярні",
};
