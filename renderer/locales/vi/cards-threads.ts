/*
 * Vietnamese text for chat and workspace invitations, join requests and how proactive Vesk is.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "vi"> = {
  "chat.proactivity.adjust": "Điều chỉnh",
  "chat.proactivity.changed": "Mức chủ động hiện tại: {level}",
  "chat.thread_invitation.failed": "Hiện không thể mời ai vào cuộc trò chuyện này. Hãy thử lại.",
  "chat.tool.owner.share_fallback": "Vesk đã đề nghị chủ sở hữu cuộc trò chuyện mời mọi người.",
  "chat.tool.thread.joined": "Đã tham gia",
  "workspace.event.approved": "Đã phê duyệt",
  "workspace.event.closed": "Không còn hiệu lực",
  "workspace.event.joined": "Đã tham gia",
  "workspace.event.request_title": "@{username} xin tham gia {name}",
  "workspace.invitation.answer_failed": "Câu trả lời của bạn chưa gửi được. Hãy thử lại.",
  "workspace.people.review_invitation": "Xem lời mời",
};
