/*
 * Covers drafting, checking and approving emails and messages on cards, in Traditional Chinese.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * The retry request asks for a new draft and says not to send it yet, so the user still checks it
 * first. The edit prompt keeps a space after its colon, leaving room for the text that follows.
 */
export const cardsEmail: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.email.approve": "核准",
  "chat.email.approved": "已核准",
  "chat.email.draft": "草稿",
  "chat.email.retry_request": "那封電子郵件沒有傳送。請幫我重新寫一份草稿讓我檢查，先不要傳送。",
  "chat.email.review": "檢查",
  "chat.email.review_requested": "已要求新草稿",
  "chat.email.save_failed": "你的更改沒有儲存。",
  "chat.email.title": "電子郵件",
  "chat.email.unavailable": "無法取得這封電子郵件",
  "chat.email.writing": "正在寫電子郵件",
  "chat.tool.messages.edit_prompt": "請這樣修改訊息： ",
  "chat.tool.messages.send_failed": "訊息沒有傳送。",
  "chat.tool.messages.unavailable": "無法取得這則訊息",
  "chat.tool.messages.writing": "正在寫訊息",
  "gmail.review.message": "內文",
  "gmail.review.original": "回覆的原信",
  "gmail.review.response": "你的回信",
  "gmail.review.subject": "主旨",
};
