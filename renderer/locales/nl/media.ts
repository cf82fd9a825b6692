/*
 * Supplies the Dutch text for files, images, GIFs and link cards in a chat, including the labels
 * that combine a name with a detail.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * word_count prints {display_count} where file_count prints {count}, so the number shown is a
 * value of its own; replacing it with {count} would change what is displayed. Several entries are
 * little more than punctuation around placeholders, such as "+{count}", which gives "+3" for 3.
 */
export const media: TranslationOf<typeof english, "nl"> = {
  "attachment.archive.file_count": {
    zero: "{count} bestanden",
    one: "{count} bestand",
    other: "{count} bestanden",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} woorden",
    one: "{display_count} woord",
    other: "{display_count} woorden",
  },
  "chat.file.unnamed": "Bestand",
  "chat.gallery.copy_image": "Afbeelding kopiëren",
  "chat.gallery.loading": "Afbeelding wordt geladen",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF niet beschikbaar",
  "chat.link_card.action.directions": "Route",
  "chat.link_card.action.listen": "Luisteren",
  "chat.link_card.action.play": "Afspelen",
  "chat.link_card.action.watch": "Kijken",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, laden mislukt",
  "chat.media.label.more": "{name}, nog {count}",
  "chat.media.more": "+{count}",
};
