/*
 * Labels the emoji and GIF picker in Hindi, including its search, suggestions and trending list.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

/**
 * no_results and load_failed are kept apart so that an empty search does not read as an error.
 */
export const gifs: TranslationOf<typeof english, "hi"> = {
  "chat.composer.expressions.emoji": "इमोजी",
  "chat.composer.expressions.gifs": "GIF इमेज",
  "chat.composer.expressions.insert": "इमोजी या GIF डालें",
  "chat.composer.expressions.insert_emoji": "इमोजी डालें",
  "chat.composer.expressions.tabs": "इमोजी या GIF",
  "chat.gif.load_failed": "GIF लोड नहीं हो सके।",
  "chat.gif.no_results": "कोई GIF नहीं मिला",
  "chat.gif.search.placeholder": "{provider} पर खोजें",
  "chat.gif.search.suggestions": "GIF खोजने के सुझाव",
  "chat.gif.trending": "ट्रेंडिंग",
};
