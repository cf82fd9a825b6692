/*
 * Holds the Polish wording for asking about selected message text and for a reply chain that fails
 * to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "pl"> = {
  "chat.message.selection.ask_placeholder": "Zapytaj o to…",
  "chat.message.selection.ask_vesk": "Zapytaj Vesk",
  "chat.message.selection.sent": "Wysłano do Twojego czatu z Vesk",
  "chat.reply.chain.failed": "Nie udało się wczytać odpowiedzi.",
};
