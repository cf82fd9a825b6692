/*
 * Simplified Chinese text for attachments, image galleries, GIF labels and link cards.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * word_count reads {display_count}, not the {count} used by file_count, so renaming it to match
 * would leave the placeholder unfilled. For three further items, media.more shows +3, while
 * media.label.more spells it out after the name.
 */
export const media: TranslationOf<typeof english, "zh-Hans"> = {
  "attachment.archive.file_count": { zero: "{count} 个文件", other: "{count} 个文件" },
  "chat.composer.pasted_text.word_count": { zero: "{display_count} 字", other: "{display_count} 字" },
  "chat.file.unnamed": "文件",
  "chat.gallery.copy_image": "复制图片",
  "chat.gallery.loading": "正在载入图片",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "动图：{title}",
  "chat.gif.label.untitled": "动图",
  "chat.gif.unavailable": "无法显示动图",
  "chat.link_card.action.directions": "路线",
  "chat.link_card.action.listen": "收听",
  "chat.link_card.action.play": "播放",
  "chat.link_card.action.watch": "观看",
  "chat.media.label.detail": "{name}，{detail}",
  "chat.media.label.failed": "{name}，载入失败",
  "chat.media.label.more": "{name}，还有 {count} 项",
  "chat.media.more": "+{count}",
};
