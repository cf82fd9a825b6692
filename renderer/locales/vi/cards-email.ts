/*
 * Vietnamese text for reviewing email drafts and editing messages before they go out.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * edit_prompt ends with a space on purpose to keep: text placed after the colon would otherwise
 * run into it. retry_request asks for a new draft and also says not to send it yet, so dropping
 * the last clause would change the request.
 */
export const cardsEmail: TranslationOf<typeof english, "vi"> = {
  "chat.email.approve": "Phê duyệt",
  "chat.email.approved": "Đã phê duyệt",
  "chat.email.draft": "Bản nháp",
  "chat.email.retry_request":
    "Email đó chưa được gửi. Viết giúp mình một bản nháp mới để xem lại, và khoan gửi nhé.",
  "chat.email.review": "Xem lại",
  "chat.email.review_requested": "Đã yêu cầu bản nháp mới",
  "chat.email.save_failed": "Các thay đổi của bạn chưa được lưu.",
  "chat.email.title": "Email",
  "chat.email.unavailable": "Email này không có sẵn",
  "chat.email.writing": "Đang viết email",
  "chat.tool.messages.edit_prompt": "Sửa tin nhắn như sau: ",
  "chat.tool.messages.send_failed": "Tin nhắn chưa được gửi.",
  "chat.tool.messages.unavailable": "Tin nhắn này không có sẵn",
  "chat.tool.messages.writing": "Đang viết tin nhắn",
  "gmail.review.message": "Nội dung",
  "gmail.review.original": "Trả lời cho",
  "gmail.review.response": "Câu trả lời của bạn",
  "gmail.review.subject": "Tiêu đề",
};
