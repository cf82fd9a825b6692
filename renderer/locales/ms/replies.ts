/*
 * Gives the Malay text for asking the assistant about selected message text and for replies that
 * fail to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

/**
 * The sent notice says where the question went: the user's chat with the assistant.
 */
export const replies: TranslationOf<typeof english, "ms"> = {
  "chat.message.selection.ask_placeholder": "Tanya tentang ini…",
  "chat.message.selection.ask_vesk": "Tanya Vesk",
  "chat.message.selection.sent": "Dihantar ke sembang anda dengan Vesk",
  "chat.reply.chain.failed": "Tidak dapat memuatkan balasan.",
};
