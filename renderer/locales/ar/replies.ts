/*
 * Gives the Arabic text for asking Vesk about a selected passage and for a reply chain that fails
 * to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "ar"> = {
  "chat.message.selection.ask_placeholder": "اسأل عن هذا…",
  "chat.message.selection.ask_vesk": "سؤال Vesk",
  "chat.message.selection.sent": "أُرسل إلى محادثتك مع Vesk",
  "chat.reply.chain.failed": "تعذّر تحميل الردود.",
};
