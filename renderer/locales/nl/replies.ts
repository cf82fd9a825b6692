/*
 * Supplies the Dutch wording for asking about a selected part of a chat message and for a chain of
 * replies that fails to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "nl"> = {
  "chat.message.selection.ask_placeholder": "Stel hier een vraag over…",
  "chat.message.selection.ask_vesk": "Aan Vesk vragen",
  "chat.message.selection.sent": "Verstuurd naar je chat met Vesk",
  "chat.reply.chain.failed": "De antwoorden konden niet worden geladen.",
};
