/*
 * Simplified Chinese text for email and message drafts, from writing through approval to failure.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * retry_request asks for a fresh draft and says not to send it yet, so keep both halves.
 * edit_prompt ends in a space after its colon, which trimming would lose.
 */
export const cardsEmail: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.email.approve": "批准",
  "chat.email.approved": "已批准",
  "chat.email.draft": "草稿",
  "chat.email.retry_request": "那封邮件没有发出。请重新写一份草稿给我看，先不要发送。",
  "chat.email.review": "查看",
  "chat.email.review_requested": "已请求新草稿",
  "chat.email.save_failed": "你的更改未保存。",
  "chat.email.title": "邮件",
  "chat.email.unavailable": "无法查看这封邮件",
  "chat.email.writing": "正在写邮件",
  "chat.tool.messages.edit_prompt": "请这样修改消息： ",
  "chat.tool.messages.send_failed": "消息未发送。",
  "chat.tool.messages.unavailable": "无法查看这条消息",
  "chat.tool.messages.writing": "正在写消息",
  "gmail.review.message": "正文",
  "gmail.review.original": "回复的原邮件",
  "gmail.review.response": "你的回复",
  "gmail.review.subject": "主题",
};
