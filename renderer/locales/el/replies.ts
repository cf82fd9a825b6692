/*
 * Gives the Greek text for asking about a selected piece of a message and for a reply chain that
 * could not be loaded.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

/**
 * The sent text says where the question went, into the user's own chat with the assistant, which
 * need not be the chat being read. The ellipsis belongs to the input hint.
 */
export const replies: TranslationOf<typeof english, "el"> = {
  "chat.message.selection.ask_placeholder": "Ρώτησε για αυτό…",
  "chat.message.selection.ask_vesk": "Ερώτηση στο Vesk",
  "chat.message.selection.sent": "Στάλθηκε στη συνομιλία σου με το Vesk",
  "chat.reply.chain.failed": "Δεν ήταν δυνατή η φόρτωση των απαντήσεων.",
};
