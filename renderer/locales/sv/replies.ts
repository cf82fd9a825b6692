import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "sv"> = {
  "chat.message.selection.ask_placeholder": "Fråga om det här…",
  "chat.message.selection.ask_vesk": "Fråga Vesk",
  "chat.message.selection.sent": "Skickat till din chatt med Vesk",
  "chat.reply.chain.failed": "Det gick inte att hämta svaren.",
};
