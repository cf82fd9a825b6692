import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "ja"> = {
  "chat.proactivity.adjust": "調整",
  "chat.proactivity.changed": "積極性を「{level}」に変更しました",
  "chat.thread_invitation.failed": "今はこのチャットに誰も招待できません。もう一度お試しください。",
  "chat.tool.owner.share_fallback": "Veskがチャットのオーナーに、ほかの人を招待するよう頼みました。",
  "chat.tool.thread.joined": "参加済み",
  "workspace.event.approved": "承認済み",
  "workspace.event.closed": "受付終了",
  "workspace.event.joined": "参加済み",
  "workspace.event.request_title": "@{username}が{name}への参加を希望しています",
  "workspace.invitation.answer_failed": "返事が届きませんでした。もう一度お試しください。",
  "workspace.people.review_invitation": "招待を確認",
};
