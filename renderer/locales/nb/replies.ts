/*
 * Words in Bokmål the questions asked to Vesk about selected message text, and the notice when
 * replies fail to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "nb"> = {
  "chat.message.selection.ask_placeholder": "Spør om dette …",
  "chat.message.selection.ask_vesk": "Spør Vesk",
  "chat.message.selection.sent": "Sendt til chatten din med Vesk",
  "chat.reply.chain.failed": "Kunne ikke laste inn svarene.",
};
