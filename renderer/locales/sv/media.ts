import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

export const media: TranslationOf<typeof english, "sv"> = {
  "attachment.archive.file_count": { zero: "{count} filer", one: "{count} fil", other: "{count} filer" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} ord",
    one: "{display_count} ord",
    other: "{display_count} ord",
  },
  "chat.file.unnamed": "Fil",
  "chat.gallery.copy_image": "Kopiera bild",
  "chat.gallery.loading": "Hämtar bild",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF:en är inte tillgänglig",
  "chat.link_card.action.directions": "Vägbeskrivning",
  "chat.link_card.action.listen": "Lyssna",
  "chat.link_card.action.play": "Spela",
  "chat.link_card.action.watch": "Titta",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, kunde inte hämtas",
  "chat.media.label.more": "{name}, {count} till",
  "chat.media.more": "+{count}",
};
