/*
 * Indonesian labels for attachments, the image gallery, GIFs and link cards, with counts and
 * positions.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count prints {display_count}, not {count}, so the caller must supply the number under
 * that name. Position 2 of 7 reads "2 / 7", and 3 extra items read "+3".
 */
export const media: TranslationOf<typeof english, "id"> = {
  "attachment.archive.file_count": { zero: "{count} berkas", other: "{count} berkas" },
  "chat.composer.pasted_text.word_count": { zero: "{display_count} kata", other: "{display_count} kata" },
  "chat.file.unnamed": "Berkas",
  "chat.gallery.copy_image": "Salin gambar",
  "chat.gallery.loading": "Memuat gambar",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF tidak tersedia",
  "chat.link_card.action.directions": "Petunjuk arah",
  "chat.link_card.action.listen": "Dengarkan",
  "chat.link_card.action.play": "Putar",
  "chat.link_card.action.watch": "Tonton",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, gagal dimuat",
  "chat.media.label.more": "{name}, {count} lainnya",
  "chat.media.more": "+{count}",
};
