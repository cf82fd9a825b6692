import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { gifs as english } from "@/renderer/locales/en/gifs";

export const gifs: TranslationOf<typeof english, "ja"> = {
  "chat.composer.expressions.emoji": "絵文字",
  "chat.composer.expressions.gifs": "GIF画像",
  "chat.composer.expressions.insert": "絵文字やGIFを挿入",
  "chat.composer.expressions.insert_emoji": "絵文字を挿入",
  "chat.composer.expressions.tabs": "絵文字またはGIF",
  "chat.gif.load_failed": "GIFを読み込めませんでした。",
  "chat.gif.no_results": "GIFが見つかりません",
  "chat.gif.search.placeholder": "{provider}で検索",
  "chat.gif.search.suggestions": "GIF検索の候補",
  "chat.gif.trending": "人気",
};
