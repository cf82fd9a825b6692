/*
 * Simplified Chinese text for connecting, reconnecting and registering accounts from a chat card.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * continue_request and register_message are worded in the user's voice, while the registration_*
 * entries speak to the user. {provider} and {account} are not interchangeable: connected names the
 * provider, reconnect_required names the account.
 */
export const cardsConnections: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.tool.connect": "连接",
  "chat.tool.connection.connected": "{provider} 已连接",
  "chat.tool.connection.continue": "继续",
  "chat.tool.connection.continue_request": "我已连接 {account}，请继续。",
  "chat.tool.connection.disconnected": "{provider} 已断开连接",
  "chat.tool.connection.reconnect_accessibility": "重新连接 {provider}",
  "chat.tool.connection.reconnect_required": "请重新连接 {account}",
  "chat.tool.connection.register_accessibility": "帮我创建一个 {provider} 账号",
  "chat.tool.connection.register_message": "请帮我创建一个 {provider} 账号。",
  "chat.tool.connection.register_short": "帮我创建",
  "chat.tool.connection.registration_connected": "你的账号已准备好",
  "chat.tool.connection.registration_failed": "你的请求没有送达。请重试。",
  "chat.tool.connection.registration_pending": "正在申请账号…",
  "chat.tool.connection.registration_refused": "Vesk 无法创建账号。你可以连接自己的账号。",
  "chat.tool.connection.registration_requested": "Vesk 正在为你创建账号",
  "chat.tool.connection.update_access": "更新访问权限",
};
