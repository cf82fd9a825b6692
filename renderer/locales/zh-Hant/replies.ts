/*
 * Words replies and questions about selected message text in Traditional Chinese; a sent question
 * goes to the user's chat with Vesk.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.message.selection.ask_placeholder": "針對這段內容提問…",
  "chat.message.selection.ask_vesk": "問 Vesk",
  "chat.message.selection.sent": "已傳送到你和 Vesk 的對話",
  "chat.reply.chain.failed": "無法載入回覆。",
};
