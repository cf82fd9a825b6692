/*
 * Supplies the Latin American Spanish labels for files, images, GIFs and link cards shown in a
 * chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * The word count prints {display_count}, unlike the file count, which prints {count}; renaming it
 * to match would change which value the text asks for. The position and "+{count}" entries hold no
 * words, so index 2 of 7 reads "2 / 7" and five more items read "+5".
 */
export const media: TranslationOf<typeof english, "es-419"> = {
  "attachment.archive.file_count": {
    zero: "{count} archivos",
    one: "{count} archivo",
    many: "{count} archivos",
    other: "{count} archivos",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} palabras",
    one: "{display_count} palabra",
    many: "{display_count} palabras",
    other: "{display_count} palabras",
  },
  "chat.file.unnamed": "Archivo",
  "chat.gallery.copy_image": "Copiar imagen",
  "chat.gallery.loading": "Cargando imagen",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF no disponible",
  "chat.link_card.action.directions": "Cómo llegar",
  "chat.link_card.action.listen": "Escuchar",
  "chat.link_card.action.play": "Reproducir",
  "chat.link_card.action.watch": "Ver",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, no se pudo cargar",
  "chat.media.label.more": "{name}, {count} más",
  "chat.media.more": "+{count}",
};
