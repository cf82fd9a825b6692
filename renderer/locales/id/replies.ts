/*
 * Indonesian text for asking the assistant about selected message text, confirming it was sent,
 * and reporting replies that fail to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "id"> = {
  "chat.message.selection.ask_placeholder": "Tanyakan soal ini…",
  "chat.message.selection.ask_vesk": "Tanya Vesk",
  "chat.message.selection.sent": "Terkirim ke obrolanmu dengan Vesk",
  "chat.reply.chain.failed": "Tidak bisa memuat balasan.",
};
