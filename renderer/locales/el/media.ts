/*
 * Supplies the Greek wording for attachments, images, GIFs and link cards, including short labels
 * that join a name with a detail or count.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { media as english } from "@/renderer/locales/en/media";

/**
 * word_count prints {display_count} instead of {count}, so that name must be filled as well; it
 * lets the shown number be formatted apart from the one choosing the form. Entries such as
 * "{index} / {total}" and "+{count}" hold no Greek words.
 */
export const media: TranslationOf<typeof english, "el"> = {
  "attachment.archive.file_count": { zero: "{count} αρχεία", one: "{count} αρχείο", other: "{count} αρχεία" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} λέξεις",
    one: "{display_count} λέξη",
    other: "{display_count} λέξεις",
  },
  "chat.file.unnamed": "Αρχείο",
  "chat.gallery.copy_image": "Αντιγραφή εικόνας",
  "chat.gallery.loading": "Φόρτωση εικόνας",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "Μη διαθέσιμο GIF",
  "chat.link_card.action.directions": "Οδηγίες",
  "chat.link_card.action.listen": "Ακρόαση",
  "chat.link_card.action.play": "Αναπαραγωγή",
  "chat.link_card.action.watch": "Παρακολούθηση",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, δεν φορτώθηκε",
  "chat.media.label.more": "{name}, {count} ακόμη",
  "chat.media.more": "+{count}",
};
