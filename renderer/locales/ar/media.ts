/*
 * Contains the Arabic text for attachments, the image gallery, GIFs, link cards and media labels,
 * including two counters with a form for each Arabic plural category.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * These counters keep the numeral in every form, even for 0, 1 and 2. The word counter prints
 * {display_count}, not {count}, so the two names are not interchangeable. For files, 3 gives "3
 * ملفات", 11 gives "11 ملفًا" and 100 gives "100 ملف".
 */
export const media: TranslationOf<typeof english, "ar"> = {
  "attachment.archive.file_count": {
    zero: "{count} ملف",
    one: "{count} ملف",
    two: "{count} من الملفات",
    few: "{count} ملفات",
    many: "{count} ملفًا",
    other: "{count} ملف",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} كلمة",
    one: "{display_count} كلمة",
    two: "{display_count} من الكلمات",
    few: "{display_count} كلمات",
    many: "{display_count} كلمة",
    other: "{display_count} كلمة",
  },
  "chat.file.unnamed": "ملف",
  "chat.gallery.copy_image": "نسخ الصورة",
  "chat.gallery.loading": "جارٍ تحميل الصورة",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "صورة GIF: {title}",
  "chat.gif.label.untitled": "صورة GIF",
  "chat.gif.unavailable": "صورة GIF غير متاحة",
  "chat.link_card.action.directions": "الاتجاهات",
  "chat.link_card.action.listen": "استماع",
  "chat.link_card.action.play": "تشغيل",
  "chat.link_card.action.watch": "مشاهدة",
  "chat.media.label.detail": "{name}، {detail}",
  "chat.media.label.failed": "{name}، تعذّر التحميل",
  "chat.media.label.more": "{name}، و{count} غيرها",
  "chat.media.more": "+{count}",
};
