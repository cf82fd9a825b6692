/*
 * Simplified Chinese text for asking about selected message text, plus the error for replies that
 * fail to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.message.selection.ask_placeholder": "就此提问…",
  "chat.message.selection.ask_vesk": "问问 Vesk",
  "chat.message.selection.sent": "已发送到你和 Vesk 的对话",
  "chat.reply.chain.failed": "无法载入回复。",
};
