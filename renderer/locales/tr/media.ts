/*
 * Supplies the Turkish wording for attachments, the image gallery, GIF labels, link cards and the
 * spoken-style labels that join a media name with a detail or a count.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count prints {display_count} rather than {count}, and the placeholder has to keep that
 * name in each form. Entries such as "+{count}" hold no letters, so they may equal the English
 * text without being listed as shared words.
 */
export const media: TranslationOf<typeof english, "tr"> = {
  "attachment.archive.file_count": { zero: "{count} dosya", one: "{count} dosya", other: "{count} dosya" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} sözcük",
    one: "{display_count} sözcük",
    other: "{display_count} sözcük",
  },
  "chat.file.unnamed": "Dosya",
  "chat.gallery.copy_image": "Görüntüyü kopyala",
  "chat.gallery.loading": "Görüntü yükleniyor",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF kullanılamıyor",
  "chat.link_card.action.directions": "Yol tarifi",
  "chat.link_card.action.listen": "Dinle",
  "chat.link_card.action.play": "Oynat",
  "chat.link_card.action.watch": "İzle",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, yüklenemedi",
  "chat.media.label.more": "{name}, {count} tane daha",
  "chat.media.more": "+{count}",
};
