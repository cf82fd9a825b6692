/*
 * Holds the Greek text around a conversation's message list: labels for code, tables and tasks,
 * announcements of new messages and attachments, the jump to the latest messages, and notices for
 * history or messages that cannot be shown.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * "Έγινε: " and "Εκκρεμεί: " end in a space because the task's own text comes straight after them;
 * trimmed, the result would be "Έγινε:Αγορά" instead of "Έγινε: Αγορά". The message announcement
 * joins sender and text with a colon and has no Greek words of its own, while the attachment one
 * is a full sentence starting with the sender's name.
 */
export const transcript: TranslationOf<typeof english, "el"> = {
  "chat.history.failed": "Δεν ήταν δυνατή η φόρτωση των μηνυμάτων. Δοκίμασε ξανά.",
  "chat.text.code": "Κώδικας",
  "chat.text.done": "Έγινε: ",
  "chat.text.table": "Πίνακας",
  "chat.text.to_do": "Εκκρεμεί: ",
  "chat.transcript.announce.attachment": "{name} έστειλε ένα συνημμένο",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Μηνύματα",
  "chat.transcript.open_latest": "Μετάβαση στα πιο πρόσφατα μηνύματα",
  "chat.transcript.scroll_to_newest": "Κύλιση στο πιο πρόσφατο μήνυμα",
  "chat.unsupported.title": "Αυτό το μήνυμα δεν μπορεί να εμφανιστεί",
};
