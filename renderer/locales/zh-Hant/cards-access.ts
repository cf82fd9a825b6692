/*
 * Gives the Traditional Chinese text for cards that ask the user to share accounts or to approve
 * the use of a verification code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The caution must keep its condition: share the code only after asking Vesk to do this, since
 * whoever holds it may sign in as the user. An unknown sender has its own text because the
 * `{sender}` form needs a name to complete it.
 */
export const cardsAccess: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.tool.access.accounts_description": "Vesk 可以在這個對話中使用這些帳號。",
  "chat.tool.access.choose_accounts": "選擇帳號",
  "chat.tool.access.share": "分享",
  "chat.tool.access.shared": "已分享 {source}",
  "chat.tool.access.status.declined": "你已拒絕。",
  "chat.tool.access.status.expired": "這項要求已過期。",
  "chat.tool.access.status.waiting": "Vesk 還沒有收到你的回覆。",
  "messages.code_review.caution":
    "任何拿到驗證碼的人都可能以你的身分登入。只有在你要求 Vesk 做這件事時，才分享驗證碼。",
  "messages.code_review.failed": "你的回覆沒有送達。請再試一次。",
  "messages.code_review.label": "核准使用驗證碼",
  "messages.code_review.question": "Vesk 可以將這組驗證碼用於 {host} 嗎？",
  "messages.code_review.received": "收到時間：{time}",
  "messages.code_review.sender": "來自 {sender}",
  "messages.code_review.unknown_sender": "來自不明的傳送者",
  "messages.code_review.use": "使用驗證碼",
  "thread_settings.access.connections.wallet_title": "保險庫",
};
