/*
 * Supplies the Latin American Spanish texts for the picker that inserts emojis and GIFs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * "GIF" has no plural ending here, as Spanish leaves initialisms unchanged: "los GIF". {provider}
 * keeps the search service's name out of the translation.
 */
export const gifs: TranslationOf<typeof english, "es-419"> = {
  "chat.composer.expressions.emoji": "Emojis",
  "chat.composer.expressions.gifs": "GIF",
  "chat.composer.expressions.insert": "Insertar un emoji o un GIF",
  "chat.composer.expressions.insert_emoji": "Insertar un emoji",
  "chat.composer.expressions.tabs": "Emojis o GIF",
  "chat.gif.load_failed": "No se pudieron cargar los GIF.",
  "chat.gif.no_results": "No se encontraron GIF",
  "chat.gif.search.placeholder": "Buscar en {provider}",
  "chat.gif.search.suggestions": "Búsquedas de GIF sugeridas",
  "chat.gif.trending": "Tendencias",
};
