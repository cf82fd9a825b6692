/*
 * Italian text for the picker that inserts emoji and GIFs, with its search, trending list and
 * failure notices.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * insert_emoji exists beside insert for a label that must not mention GIFs. GIF keeps the same
 * form in the plural.
 */
export const gifs: TranslationOf<typeof english, "it"> = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "GIF",
  "chat.composer.expressions.insert": "Inserisci un’emoji o una GIF",
  "chat.composer.expressions.insert_emoji": "Inserisci un’emoji",
  "chat.composer.expressions.tabs": "Emoji o GIF",
  "chat.gif.load_failed": "Impossibile caricare le GIF.",
  "chat.gif.no_results": "Nessuna GIF trovata",
  "chat.gif.search.placeholder": "Cerca su {provider}",
  "chat.gif.search.suggestions": "Ricerche di GIF suggerite",
  "chat.gif.trending": "Di tendenza",
};
