/*
 * Supplies the Greek wording for the message composer: attaching files, pasting long text,
 * choosing suggestions, dictating, and the reasons a message cannot be sent yet. Several texts
 * state limits as fixed words or digits, not slots.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of four attachments, 20 MB and 2.000.000 characters are typed into the text, so
 * changing a limit elsewhere means editing it here too; the dots are Greek thousands separators.
 * suggestion_count also tells which keys to press: one suggestion needs just Enter, several need
 * the arrows first. send_blocked.failed asks the user to act, while uploading clears by waiting.
 */
export const composer: TranslationOf<typeof english, "el"> = {
  "chat.attach.file_failed.title": "Δεν ήταν δυνατή η επισύναψη του «{filename}».",
  "chat.attach.limit.message": "Ένα μήνυμα χωράει έως τέσσερα συνημμένα.",
  "chat.attach.limit.title": "Πάρα πολλά συνημμένα.",
  "chat.attach.photo_failed.title": "Δεν ήταν δυνατή η επισύναψη της φωτογραφίας.",
  "chat.attach.too_large": "Ένα αρχείο μπορεί να είναι έως 20 MB.",
  "chat.attach.unsupported_image": "Αυτό το είδος εικόνας δεν μπορεί να επισυναφθεί. Δοκίμασε JPEG ή PNG.",
  "chat.attach.waits": "Τα αρχεία θα σταλούν με το επόμενο μήνυμά σου.",
  "chat.composer.editing.caption": "Επεξεργασία μηνύματος",
  "chat.composer.emoji_shortcuts": "Συντομεύσεις emoji",
  "chat.composer.field": "Μήνυμα",
  "chat.composer.mentions": "Μέλη",
  "chat.composer.pasted_text.too_long":
    "Το επικολλημένο κείμενο είναι πολύ μεγάλο. Το όριο είναι 2.000.000 χαρακτήρες.",
  "chat.composer.placeholder": "Πες κάτι…",
  "chat.composer.recording": "Εγγραφή",
  "chat.composer.reply_placeholder": "Γράψε μια απάντηση…",
  "chat.composer.send_blocked.failed":
    "Ένα συνημμένο δεν ανέβηκε. Δοκίμασέ το ξανά ή αφαίρεσέ το για να στείλεις το μήνυμα.",
  "chat.composer.send_blocked.uploading": "Θα μπορείς να στείλεις το μήνυμα μόλις ανέβουν τα συνημμένα.",
  "chat.composer.suggestion_count": {
    zero: "Καμία πρόταση",
    one: "{count} πρόταση. Πάτησε Enter για να την εισαγάγεις.",
    other: "{count} προτάσεις. Διάλεξε με τα βέλη και πάτησε Enter.",
  },
  "chat.composer.transcribing": "Μετατροπή σε κείμενο",
  "chat.composer.voice.cancel": "Ακύρωση υπαγόρευσης",
  "chat.composer.voice.microphone_off.message":
    "Στις ρυθμίσεις απορρήτου του συστήματός σου, επίτρεψε στο Vesk να χρησιμοποιεί το μικρόφωνο.",
  "chat.composer.voice.microphone_off.title": "Η πρόσβαση στο μικρόφωνο είναι απενεργοποιημένη",
  "chat.composer.voice.start": "Υπαγόρευση",
  "chat.composer.voice.stop": "Διακοπή υπαγόρευσης",
  "chat.composer.voice.transcribing": "Μετατροπή σε κείμενο…",
};
