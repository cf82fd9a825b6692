/*
 * Lets the user ask the assistant about selected message text in Hindi, and reports replies that
 * could not be loaded.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "hi"> = {
  "chat.message.selection.ask_placeholder": "इसके बारे में पूछें…",
  "chat.message.selection.ask_vesk": "Vesk से पूछें",
  "chat.message.selection.sent": "Vesk के साथ आपकी चैट में भेजा गया",
  "chat.reply.chain.failed": "जवाब लोड नहीं हो सके।",
};
