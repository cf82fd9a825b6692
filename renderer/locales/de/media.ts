/*
 * Provides German labels for files, images, GIFs and link cards, including spoken-style
 * descriptions that join a name with a detail, a loading failure or a number of further items.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count shows {display_count} while the file count shows {count}, so the two slots can't
 * be swapped. The gallery position reads "3 / 8" for the third of eight images.
 */
export const media: TranslationOf<typeof english, "de"> = {
  "attachment.archive.file_count": {
    zero: "{count} Dateien",
    one: "{count} Datei",
    other: "{count} Dateien",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} Wörter",
    one: "{display_count} Wort",
    other: "{display_count} Wörter",
  },
  "chat.file.unnamed": "Datei",
  "chat.gallery.copy_image": "Bild kopieren",
  "chat.gallery.loading": "Bild wird geladen",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF nicht verfügbar",
  "chat.link_card.action.directions": "Route",
  "chat.link_card.action.listen": "Anhören",
  "chat.link_card.action.play": "Abspielen",
  "chat.link_card.action.watch": "Ansehen",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, Laden fehlgeschlagen",
  "chat.media.label.more": "{name}, {count} weitere",
  "chat.media.more": "+{count}",
};
