import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

export const gifs: TranslationOf<typeof english, "sv"> = {
  "chat.composer.expressions.emoji": "Emojier",
  "chat.composer.expressions.gifs": "GIF:ar",
  "chat.composer.expressions.insert": "Infoga en emoji eller GIF",
  "chat.composer.expressions.insert_emoji": "Infoga en emoji",
  "chat.composer.expressions.tabs": "Emojier eller GIF:ar",
  "chat.gif.load_failed": "Det gick inte att hämta GIF:arna.",
  "chat.gif.no_results": "Inga GIF:ar hittades",
  "chat.gif.search.placeholder": "Sök i {provider}",
  "chat.gif.search.suggestions": "Föreslagna GIF-sökningar",
  "chat.gif.trending": "Populärt",
};
