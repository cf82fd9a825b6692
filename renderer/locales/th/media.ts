/*
 * Thai text for files, image galleries, GIFs and link cards in messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count prints {display_count}, whereas the file count prints {count}, so the two entries
 * cannot share a template. With a {count} of 3, "media.more" gives the compact "+3", and
 * "label.more" spells it out after the name.
 */
export const media: TranslationOf<typeof english, "th"> = {
  "attachment.archive.file_count": { zero: "{count} ไฟล์", other: "{count} ไฟล์" },
  "chat.composer.pasted_text.word_count": { zero: "{display_count} คำ", other: "{display_count} คำ" },
  "chat.file.unnamed": "ไฟล์",
  "chat.gallery.copy_image": "คัดลอกภาพ",
  "chat.gallery.loading": "กำลังโหลดภาพ",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "ภาพ GIF: {title}",
  "chat.gif.label.untitled": "ภาพ GIF",
  "chat.gif.unavailable": "แสดงภาพ GIF ไม่ได้",
  "chat.link_card.action.directions": "เส้นทาง",
  "chat.link_card.action.listen": "ฟัง",
  "chat.link_card.action.play": "เล่น",
  "chat.link_card.action.watch": "ดู",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, โหลดไม่สำเร็จ",
  "chat.media.label.more": "{name}, อีก {count} รายการ",
  "chat.media.more": "+{count}",
};
