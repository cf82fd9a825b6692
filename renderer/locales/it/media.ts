/*
 * Italian text for attachments, image galleries, GIFs and link cards, including spoken-style
 * labels for media.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * File is the same in singular and plural, so its four forms match. Word counts print
 * {display_count} where file counts print {count}; the two names are not interchangeable. Media
 * labels join a name to a detail with a comma, so {name} Mare and {count} 3 give «Mare, altri 3».
 */
export const media: TranslationOf<typeof english, "it"> = {
  "attachment.archive.file_count": {
    zero: "{count} file",
    one: "{count} file",
    many: "{count} file",
    other: "{count} file",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} parole",
    one: "{display_count} parola",
    many: "{display_count} parole",
    other: "{display_count} parole",
  },
  "chat.file.unnamed": "File",
  "chat.gallery.copy_image": "Copia immagine",
  "chat.gallery.loading": "Caricamento dell’immagine",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF non disponibile",
  "chat.link_card.action.directions": "Indicazioni",
  "chat.link_card.action.listen": "Ascolta",
  "chat.link_card.action.play": "Riproduci",
  "chat.link_card.action.watch": "Guarda",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, caricamento non riuscito",
  "chat.media.label.more": "{name}, altri {count}",
  "chat.media.more": "+{count}",
};
