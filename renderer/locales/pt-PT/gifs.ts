/*
 * European Portuguese text for the picker that inserts emojis or GIFs, including search, trending
 * and load failure.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * {provider} holds the name of the search service, so it stays out of the translated wording.
 * load_failed and no_results are separate: one is an error, the other a search that found nothing.
 */
export const gifs: TranslationOf<typeof english, "pt-PT"> = {
  "chat.composer.expressions.emoji": "Emojis",
  "chat.composer.expressions.gifs": "GIFs",
  "chat.composer.expressions.insert": "Inserir um emoji ou um GIF",
  "chat.composer.expressions.insert_emoji": "Inserir um emoji",
  "chat.composer.expressions.tabs": "Emojis ou GIFs",
  "chat.gif.load_failed": "Não foi possível carregar os GIFs.",
  "chat.gif.no_results": "Nenhum GIF encontrado",
  "chat.gif.search.placeholder": "Pesquisar em {provider}",
  "chat.gif.search.suggestions": "Pesquisas de GIFs sugeridas",
  "chat.gif.trending": "Tendências",
};
