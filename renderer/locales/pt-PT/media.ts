/*
 * European Portuguese text for attachments, image galleries, GIFs and link previews. It shares the
 * chat.gif and chat.composer.pasted_text prefixes with other catalogues, so check there before
 * adding a key.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * word_count prints {display_count}, not {count}, so the shown number can be formatted apart from
 * the value that picks the plural form; file_count prints {count} directly. The zero forms still
 * show a number, giving "0 ficheiros".
 */
export const media: TranslationOf<typeof english, "pt-PT"> = {
  "attachment.archive.file_count": {
    zero: "{count} ficheiros",
    one: "{count} ficheiro",
    many: "{count} ficheiros",
    other: "{count} ficheiros",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} palavras",
    one: "{display_count} palavra",
    many: "{display_count} palavras",
    other: "{display_count} palavras",
  },
  "chat.file.unnamed": "Ficheiro",
  "chat.gallery.copy_image": "Copiar imagem",
  "chat.gallery.loading": "A carregar imagem",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF indisponível",
  "chat.link_card.action.directions": "Direções",
  "chat.link_card.action.listen": "Ouvir",
  "chat.link_card.action.play": "Reproduzir",
  "chat.link_card.action.watch": "Ver",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, falha no carregamento",
  "chat.media.label.more": "{name}, mais {count}",
  "chat.media.more": "+{count}",
};
