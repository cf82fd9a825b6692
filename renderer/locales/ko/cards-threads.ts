/*
 * Supplies Korean text for thread invitations, proactivity changes and the outcome of requests to
 * join a workspace.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "ko"> = {
  "chat.proactivity.adjust": "조정",
  "chat.proactivity.changed": "적극성이 바뀌었어요: {level}",
  "chat.thread_invitation.failed": "지금은 이 채팅에 아무도 초대할 수 없어요. 다시 시도해 주세요.",
  "chat.tool.owner.share_fallback": "Vesk가 채팅 소유자에게 멤버 초대를 부탁했어요.",
  "chat.tool.thread.joined": "참여함",
  "workspace.event.approved": "승인됨",
  "workspace.event.closed": "마감됨",
  "workspace.event.joined": "참여함",
  "workspace.event.request_title": "@{username} 님이 {name}에 참여하고 싶어 해요",
  "workspace.invitation.answer_failed": "응답이 전달되지 않았어요. 다시 시도해 주세요.",
  "workspace.people.review_invitation": "초대 검토",
};
