import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

export const gifs: TranslationOf<typeof english, "fr"> = {
  "chat.composer.expressions.emoji": "Emojis",
  "chat.composer.expressions.gifs": "GIF",
  "chat.composer.expressions.insert": "Insérer un emoji ou un GIF",
  "chat.composer.expressions.insert_emoji": "Insérer un emoji",
  "chat.composer.expressions.tabs": "Emojis ou GIF",
  "chat.gif.load_failed": "Impossible de charger les GIF.",
  "chat.gif.no_results": "Aucun GIF trouvé",
  "chat.gif.search.placeholder": "Rechercher sur {provider}",
  "chat.gif.search.suggestions": "Recherches de GIF suggérées",
  "chat.gif.trending": "Tendances",
};
