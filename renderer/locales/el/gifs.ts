/*
 * Supplies the Greek wording for the picker that inserts emoji and GIFs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * load_failed and no_results cover different outcomes, a failed load and a search without matches,
 * so they should not be merged. {provider} follows "στο", which suits a neuter name.
 */
export const gifs: TranslationOf<typeof english, "el"> = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "Εικόνες GIF",
  "chat.composer.expressions.insert": "Εισαγωγή emoji ή GIF",
  "chat.composer.expressions.insert_emoji": "Εισαγωγή emoji",
  "chat.composer.expressions.tabs": "Emoji ή GIF",
  "chat.gif.load_failed": "Δεν ήταν δυνατή η φόρτωση των GIF.",
  "chat.gif.no_results": "Δεν βρέθηκαν GIF",
  "chat.gif.search.placeholder": "Αναζήτηση στο {provider}",
  "chat.gif.search.suggestions": "Προτεινόμενες αναζητήσεις GIF",
  "chat.gif.trending": "Δημοφιλή",
};
