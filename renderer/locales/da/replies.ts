/*
 * Danish wording for asking Vesk about selected message text, and for replies that could not be
 * loaded.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "da"> = {
  "chat.message.selection.ask_placeholder": "Spørg om dette…",
  "chat.message.selection.ask_vesk": "Spørg Vesk",
  "chat.message.selection.sent": "Sendt til din chat med Vesk",
  "chat.reply.chain.failed": "Svarene kunne ikke indlæses.",
};
