/*
 * Labels attachments, pasted text, image galleries, GIFs and link cards in Malay, mostly as short
 * fragments built around a name or number.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The pasted-text word count prints {display_count}, not {count}, so renaming that slot would lose
 * the number. Gallery position 2 of 5 reads "2 / 5", and three further items read "+3", with the
 * plus sign supplied by the string.
 */
export const media: TranslationOf<typeof english, "ms"> = {
  "attachment.archive.file_count": { zero: "{count} fail", other: "{count} fail" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} perkataan",
    other: "{display_count} perkataan",
  },
  "chat.file.unnamed": "Fail",
  "chat.gallery.copy_image": "Salin imej",
  "chat.gallery.loading": "Memuatkan imej",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF tidak tersedia",
  "chat.link_card.action.directions": "Arah",
  "chat.link_card.action.listen": "Dengar",
  "chat.link_card.action.play": "Mainkan",
  "chat.link_card.action.watch": "Tonton",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, gagal dimuatkan",
  "chat.media.label.more": "{name}, {count} lagi",
  "chat.media.more": "+{count}",
};
