import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

export const cardsEmail: TranslationOf<typeof english, "ja"> = {
  "chat.email.approve": "承認",
  "chat.email.approved": "承認済み",
  "chat.email.draft": "下書き",
  "chat.email.retry_request":
    "さっきのメールは送信されなかった。確認用に新しい下書きを書いて。まだ送信しないで。",
  "chat.email.review": "確認",
  "chat.email.review_requested": "新しい下書きを依頼しました",
  "chat.email.save_failed": "変更は保存されませんでした。",
  "chat.email.title": "メール",
  "chat.email.unavailable": "このメールは利用できません",
  "chat.email.writing": "メールを書いています",
  "chat.tool.messages.edit_prompt": "メッセージをこう変えて: ",
  "chat.tool.messages.send_failed": "メッセージは送信されませんでした。",
  "chat.tool.messages.unavailable": "このメッセージは利用できません",
  "chat.tool.messages.writing": "メッセージを書いています",
  "gmail.review.message": "本文",
  "gmail.review.original": "返信元のメール",
  "gmail.review.response": "自分の返信",
  "gmail.review.subject": "件名",
};
