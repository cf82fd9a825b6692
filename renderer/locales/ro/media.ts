/*
 * Contains the Romanian text for attachments, pasted text, the image gallery, GIFs and link cards.
 * Several entries merely arrange values with punctuation, as in a position within a gallery.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count prints {display_count} rather than {count}, and that value must describe the same
 * quantity that selects the plural form. For 1500 the form is other, so a value formatted as 1.500
 * reads "1.500 de cuvinte".
 */
export const media: TranslationOf<typeof english, "ro"> = {
  "attachment.archive.file_count": {
    zero: "{count} fișiere",
    one: "{count} fișier",
    few: "{count} fișiere",
    other: "{count} de fișiere",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} cuvinte",
    one: "{display_count} cuvânt",
    few: "{display_count} cuvinte",
    other: "{display_count} de cuvinte",
  },
  "chat.file.unnamed": "Fișier",
  "chat.gallery.copy_image": "Copiază imaginea",
  "chat.gallery.loading": "Se încarcă imaginea",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF indisponibil",
  "chat.link_card.action.directions": "Indicații de orientare",
  "chat.link_card.action.listen": "Ascultă",
  "chat.link_card.action.play": "Redă",
  "chat.link_card.action.watch": "Vizionează",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, încărcare nereușită",
  "chat.media.label.more": "{name}, încă {count}",
  "chat.media.more": "+{count}",
};
