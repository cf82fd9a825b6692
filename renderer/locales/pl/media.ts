/*
 * Holds the Polish wording for files, images, GIFs and link cards in a chat, including the
 * spoken-style labels that combine a name with a detail or a state.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * Polish picks few for 2 to 4 but many for 12 to 14, so 22 gives "22 pliki" and 12 gives "12
 * plików". The word_count forms print {display_count} rather than {count}, so the caller has to
 * supply that value too.
 */
export const media: TranslationOf<typeof english, "pl"> = {
  "attachment.archive.file_count": {
    zero: "Liczba plików: {count}",
    one: "{count} plik",
    few: "{count} pliki",
    many: "{count} plików",
    other: "{count} pliku",
  },
  "chat.composer.pasted_text.word_count": {
    zero: "Liczba słów: {display_count}",
    one: "{display_count} słowo",
    few: "{display_count} słowa",
    many: "{display_count} słów",
    other: "{display_count} słowa",
  },
  "chat.file.unnamed": "Plik",
  "chat.gallery.copy_image": "Kopiuj obraz",
  "chat.gallery.loading": "Wczytywanie obrazu",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF niedostępny",
  "chat.link_card.action.directions": "Wyznacz trasę",
  "chat.link_card.action.listen": "Posłuchaj",
  "chat.link_card.action.play": "Odtwórz",
  "chat.link_card.action.watch": "Obejrzyj",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, nie udało się wczytać",
  "chat.media.label.more": "{name}, jeszcze {count}",
  "chat.media.more": "+{count}",
};
