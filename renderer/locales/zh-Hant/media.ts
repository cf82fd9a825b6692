/*
 * Labels files, images, GIFs and link cards in Traditional Chinese.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count prints `{display_count}` where the file count prints `{count}`; the names aren't
 * interchangeable, since each must match the value passed in. Media labels start with `{name}` and
 * add a detail, a failure or the number left, so 3 gives 還有 3 個.
 */
export const media: TranslationOf<typeof english, "zh-Hant"> = {
  "attachment.archive.file_count": { zero: "{count} 個檔案", other: "{count} 個檔案" },
  "chat.composer.pasted_text.word_count": { zero: "{display_count} 字", other: "{display_count} 字" },
  "chat.file.unnamed": "檔案",
  "chat.gallery.copy_image": "複製圖片",
  "chat.gallery.loading": "正在載入圖片",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF 動圖：{title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "無法顯示 GIF",
  "chat.link_card.action.directions": "路線",
  "chat.link_card.action.listen": "聆聽",
  "chat.link_card.action.play": "播放",
  "chat.link_card.action.watch": "觀看",
  "chat.media.label.detail": "{name}，{detail}",
  "chat.media.label.failed": "{name}，載入失敗",
  "chat.media.label.more": "{name}，還有 {count} 個",
  "chat.media.more": "+{count}",
};
