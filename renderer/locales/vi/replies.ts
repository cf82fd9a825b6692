import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "vi"> = {
  "chat.message.selection.ask_placeholder": "Hỏi về đoạn này…",
  "chat.message.selection.ask_vesk": "Hỏi Vesk",
  "chat.message.selection.sent": "Đã gửi đến cuộc trò chuyện của bạn với Vesk",
  "chat.reply.chain.failed": "Không thể tải các câu trả lời.",
};
