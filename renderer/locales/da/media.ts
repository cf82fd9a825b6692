/*
 * Names files, images, GIFs and link previews in Danish, with the short labels for their actions,
 * positions and counts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count prints {display_count}, whereas the file count prints {count}; swapping the names
 * would leave a slot unfilled. Entries such as "{index} / {total}" and "+{count}" have no words to
 * translate, only slots and punctuation.
 */
export const media: TranslationOf<typeof english, "da"> = {
  "attachment.archive.file_count": { zero: "{count} filer", one: "{count} fil", other: "{count} filer" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} ord",
    one: "{display_count} ord",
    other: "{display_count} ord",
  },
  "chat.file.unnamed": "Fil",
  "chat.gallery.copy_image": "Kopier billede",
  "chat.gallery.loading": "Indlæser billede",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF ikke tilgængelig",
  "chat.link_card.action.directions": "Rutevejledning",
  "chat.link_card.action.listen": "Lyt",
  "chat.link_card.action.play": "Afspil",
  "chat.link_card.action.watch": "Se",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, kunne ikke indlæses",
  "chat.media.label.more": "{name}, {count} til",
  "chat.media.more": "+{count}",
};
