/*
 * Words asking about selected message text and loading replies in Hungarian; the assistant's name
 * carries case endings here, so renaming it means editing each sentence.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "hu"> = {
  "chat.message.selection.ask_placeholder": "Kérdezz erről…",
  "chat.message.selection.ask_vesk": "Kérdezd a Vesket",
  "chat.message.selection.sent": "Elküldve a Veskkel folytatott csevegésedbe",
  "chat.reply.chain.failed": "Nem sikerült betölteni a válaszokat.",
};
