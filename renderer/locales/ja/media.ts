import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

export const media: TranslationOf<typeof english, "ja"> = {
  "attachment.archive.file_count": { zero: "ファイル{count}件", other: "ファイル{count}件" },
  "chat.composer.pasted_text.word_count": { zero: "{display_count}文字", other: "{display_count}文字" },
  "chat.file.unnamed": "ファイル",
  "chat.gallery.copy_image": "画像をコピー",
  "chat.gallery.loading": "画像を読み込み中",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIFを利用できません",
  "chat.link_card.action.directions": "経路",
  "chat.link_card.action.listen": "聴く",
  "chat.link_card.action.play": "再生",
  "chat.link_card.action.watch": "見る",
  "chat.media.label.detail": "{name}、{detail}",
  "chat.media.label.failed": "{name}、読み込みに失敗",
  "chat.media.label.more": "{name}、ほか{count}件",
  "chat.media.more": "+{count}",
};
