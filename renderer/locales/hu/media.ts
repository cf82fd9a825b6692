/*
 * Names attachments, gallery images, GIFs and link card actions in Hungarian, partly through
 * templates that join a name with a detail or a count.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count prints {display_count}, not {count}, so the caller must supply that value as
 * well; given "1 200" it reads "1 200 szó". A gallery position of 2 and 5 gives "2 / 5".
 */
export const media: TranslationOf<typeof english, "hu"> = {
  "attachment.archive.file_count": { zero: "{count} fájl", one: "{count} fájl", other: "{count} fájl" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} szó",
    one: "{display_count} szó",
    other: "{display_count} szó",
  },
  "chat.file.unnamed": "Fájl",
  "chat.gallery.copy_image": "Kép másolása",
  "chat.gallery.loading": "Kép betöltése",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "A GIF nem érhető el",
  "chat.link_card.action.directions": "Útvonal",
  "chat.link_card.action.listen": "Meghallgatás",
  "chat.link_card.action.play": "Lejátszás",
  "chat.link_card.action.watch": "Megtekintés",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, nem sikerült betölteni",
  "chat.media.label.more": "{name}, {count} további",
  "chat.media.more": "+{count}",
};
