import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

export const cardsAccess: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.tool.access.accounts_description": "Vesk 可以在这个对话中使用它们。",
  "chat.tool.access.choose_accounts": "选择账号",
  "chat.tool.access.share": "共享",
  "chat.tool.access.shared": "已共享 {source}",
  "chat.tool.access.status.declined": "你拒绝了这个请求。",
  "chat.tool.access.status.expired": "这个请求已过期。",
  "chat.tool.access.status.waiting": "Vesk 还没有收到你的答复。",
  "messages.code_review.caution":
    "拿到验证码的人可能会以你的身份登录。只有确实是你让 Vesk 这样做时，才可以共享。",
  "messages.code_review.failed": "你的答复没有送达。请重试。",
  "messages.code_review.label": "验证码使用确认",
  "messages.code_review.question": "允许 Vesk 将这个验证码用于 {host} 吗？",
  "messages.code_review.received": "收到时间：{time}",
  "messages.code_review.sender": "来自 {sender}",
  "messages.code_review.unknown_sender": "来自未知发件人",
  "messages.code_review.use": "使用验证码",
  "thread_settings.access.connections.wallet_title": "保险库",
};
