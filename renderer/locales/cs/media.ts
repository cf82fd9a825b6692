/*
 * Supplies the Czech text for attachments, images, GIFs and link cards, including short labels
 * that describe media.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * word_count prints {display_count}, so the number shown can be formatted separately from the one
 * that selects the form: 1 slovo, 3 slova, 5 slov. label.more puts the number after “další:”,
 * which avoids plural forms altogether.
 */
export const media: TranslationOf<typeof english, "cs"> = {
  "attachment.archive.file_count": {
    zero: "{count} souborů",
    one: "{count} soubor",
    few: "{count} soubory",
    many: "{count} souboru",
    other: "{count} souborů",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} slov",
    one: "{display_count} slovo",
    few: "{display_count} slova",
    many: "{display_count} slova",
    other: "{display_count} slov",
  },
  "chat.file.unnamed": "Soubor",
  "chat.gallery.copy_image": "Kopírovat obrázek",
  "chat.gallery.loading": "Načítání obrázku",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF není k dispozici",
  "chat.link_card.action.directions": "Trasa",
  "chat.link_card.action.listen": "Poslechnout",
  "chat.link_card.action.play": "Přehrát",
  "chat.link_card.action.watch": "Podívat se",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, nepodařilo se načíst",
  "chat.media.label.more": "{name}, další: {count}",
  "chat.media.more": "+{count}",
};
