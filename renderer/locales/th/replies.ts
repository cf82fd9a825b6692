/*
 * Thai text for asking Vesk about a selected part of a message, and for replies that fail to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "th"> = {
  "chat.message.selection.ask_placeholder": "ถามเกี่ยวกับส่วนนี้…",
  "chat.message.selection.ask_vesk": "ถาม Vesk",
  "chat.message.selection.sent": "ส่งไปที่แชทของคุณกับ Vesk แล้ว",
  "chat.reply.chain.failed": "โหลดการตอบกลับไม่ได้",
};
