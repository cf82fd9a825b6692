import type { Catalogue } from "@/renderer/locales/catalogue";

/** Choosing an emoji or a GIF. */
export const gifs = {
  "chat.composer.expressions.emoji": "Emoji",
  "chat.composer.expressions.gifs": "GIFs",
  "chat.composer.expressions.insert": "Insert an emoji or a GIF",
  "chat.composer.expressions.insert_emoji": "Insert an emoji",
  "chat.composer.expressions.tabs": "Emoji or GIFs",
  "chat.gif.load_failed": "The GIFs couldn’t be loaded.",
  "chat.gif.no_results": "No GIFs found",
  "chat.gif.search.placeholder": "Search {provider}",
  "chat.gif.search.suggestions": "Suggested GIF searches",
  "chat.gif.trending": "Trending",
} as const satisfies Catalogue;
