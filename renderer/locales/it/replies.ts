/*
 * Supplies the Italian wording for asking Vesk about a selected passage, and for the message shown
 * when a reply chain fails to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "it"> = {
  "chat.message.selection.ask_placeholder": "Chiedi qualcosa su questo…",
  "chat.message.selection.ask_vesk": "Chiedi a Vesk",
  "chat.message.selection.sent": "Inviato alla tua chat con Vesk",
  "chat.reply.chain.failed": "Impossibile caricare le risposte.",
};
