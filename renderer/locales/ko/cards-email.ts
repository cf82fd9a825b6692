/*
 * Supplies the Korean wording for email and message drafts, their approval and their failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * retry_request is worded as the user speaking and must keep its last sentence, which asks that
 * nothing be sent yet. edit_prompt ends in a space so that the text following it doesn't touch the
 * colon.
 */
export const cardsEmail: TranslationOf<typeof english, "ko"> = {
  "chat.email.approve": "승인",
  "chat.email.approved": "승인됨",
  "chat.email.draft": "초안",
  "chat.email.retry_request":
    "그 이메일이 전송되지 않았어요. 제가 검토할 수 있게 초안을 새로 써 주세요. 아직 보내지는 마세요.",
  "chat.email.review": "검토",
  "chat.email.review_requested": "새 초안 요청됨",
  "chat.email.save_failed": "변경한 내용이 저장되지 않았어요.",
  "chat.email.title": "이메일",
  "chat.email.unavailable": "이 이메일은 볼 수 없어요",
  "chat.email.writing": "이메일 쓰는 중",
  "chat.tool.messages.edit_prompt": "메시지를 이렇게 바꿔 주세요: ",
  "chat.tool.messages.send_failed": "메시지가 전송되지 않았어요.",
  "chat.tool.messages.unavailable": "이 메시지는 볼 수 없어요",
  "chat.tool.messages.writing": "메시지 쓰는 중",
  "gmail.review.message": "내용",
  "gmail.review.original": "원본 메시지",
  "gmail.review.response": "내 답장",
  "gmail.review.subject": "제목",
};
