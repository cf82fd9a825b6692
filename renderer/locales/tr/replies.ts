/*
 * Supplies the Turkish wording for asking Vesk about selected message text and for replies that
 * fail to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "tr"> = {
  "chat.message.selection.ask_placeholder": "Bununla ilgili sor…",
  "chat.message.selection.ask_vesk": "Vesk’e sor",
  "chat.message.selection.sent": "Vesk ile sohbetine gönderildi",
  "chat.reply.chain.failed": "Yanıtlar yüklenemedi.",
};
