import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

export const media: TranslationOf<typeof english, "fr"> = {
  "attachment.archive.file_count": {
    zero: "{count} fichiers",
    one: "{count} fichier",
    many: "{count} fichiers",
    other: "{count} fichiers",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} mots",
    one: "{display_count} mot",
    many: "{display_count} mots",
    other: "{display_count} mots",
  },
  "chat.file.unnamed": "Fichier",
  "chat.gallery.copy_image": "Copier l’image",
  "chat.gallery.loading": "Chargement de l’image",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF : {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF non disponible",
  "chat.link_card.action.directions": "Itinéraire",
  "chat.link_card.action.listen": "Écouter",
  "chat.link_card.action.play": "Lancer",
  "chat.link_card.action.watch": "Regarder",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, échec du chargement",
  "chat.media.label.more": "{name}, {count} de plus",
  "chat.media.more": "+{count}",
};
