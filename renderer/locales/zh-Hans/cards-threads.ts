/*
 * Simplified Chinese text for thread invitations, workspace join requests and the proactivity
 * setting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.proactivity.adjust": "调整",
  "chat.proactivity.changed": "主动程度现在为“{level}”",
  "chat.thread_invitation.failed": "暂时无法邀请任何人加入这个对话。请重试。",
  "chat.tool.owner.share_fallback": "Vesk 已请对话的所有者邀请他人。",
  "chat.tool.thread.joined": "已加入",
  "workspace.event.approved": "已批准",
  "workspace.event.closed": "已失效",
  "workspace.event.joined": "已加入",
  "workspace.event.request_title": "@{username} 请求加入 {name}",
  "workspace.invitation.answer_failed": "你的答复没有送达。请重试。",
  "workspace.people.review_invitation": "查看邀请",
};
