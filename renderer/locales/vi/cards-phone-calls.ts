/*
 * Vietnamese text for a phone call card, from dialling to hanging up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * Texts ending in an ellipsis mark passing stages: dialling, ringing and hanging up. In attempt
 * the number follows the noun, so 2 gives "Lần gọi 2" and no ordinal form is needed.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "vi"> = {
  "chat.phone_call.attempt": "Lần gọi {number}",
  "chat.phone_call.cancel_failed": "Không thể hủy cuộc gọi. Hãy thử lại.",
  "chat.phone_call.cancelled": "Đã hủy",
  "chat.phone_call.dialing": "Đang quay số…",
  "chat.phone_call.failed": "Cuộc gọi không kết nối được",
  "chat.phone_call.live": "Đang nói chuyện điện thoại",
  "chat.phone_call.reply_placeholder": "Câu trả lời của bạn",
  "chat.phone_call.ringing": "Đang đổ chuông…",
  "chat.phone_call.transcript_empty": "Chưa ai nói gì.",
  "chat.phone_call.waiting": "Cần bạn trả lời",
  "chat.phone_call.wrapping_up": "Đang gác máy…",
};
