/*
 * Words joining and inviting in chats and workspaces in Traditional Chinese, plus changes to how
 * proactive Vesk is.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * `{username}` has to come without its @, which the text adds; `{level}` lands inside corner
 * quotes.
 */
export const cardsThreads: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.proactivity.adjust": "調整",
  "chat.proactivity.changed": "主動程度現在是「{level}」",
  "chat.thread_invitation.failed": "目前無法邀請任何人加入這個對話。請再試一次。",
  "chat.tool.owner.share_fallback": "Vesk 已請對話的擁有者邀請其他人。",
  "chat.tool.thread.joined": "已加入",
  "workspace.event.approved": "已核准",
  "workspace.event.closed": "已結束",
  "workspace.event.joined": "已加入",
  "workspace.event.request_title": "@{username} 想加入 {name}",
  "workspace.invitation.answer_failed": "你的回覆沒有送達。請再試一次。",
  "workspace.people.review_invitation": "查看邀請",
};
