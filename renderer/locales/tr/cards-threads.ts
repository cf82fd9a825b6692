/*
 * Turkish wording for chat and workspace invitations, join requests and changes to how proactive
 * the assistant is.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * In the join request {username} is the person asking and {name} is the workspace; swapping them
 * reverses the meaning. The text supplies the @ itself, so the value must come without one.
 */
export const cardsThreads: TranslationOf<typeof english, "tr"> = {
  "chat.proactivity.adjust": "Ayarla",
  "chat.proactivity.changed": "Yeni girişkenlik düzeyi: {level}",
  "chat.thread_invitation.failed": "Şu anda bu sohbete kimse davet edilemiyor. Tekrar dene.",
  "chat.tool.owner.share_fallback": "Vesk, sohbetin sahibinden başkalarını davet etmesini istedi.",
  "chat.tool.thread.joined": "Katıldın",
  "workspace.event.approved": "Onaylandı",
  "workspace.event.closed": "Artık açık değil",
  "workspace.event.joined": "Katıldın",
  "workspace.event.request_title": "@{username}, {name} çalışma alanına katılmak istiyor",
  "workspace.invitation.answer_failed": "Yanıtın ulaşmadı. Tekrar dene.",
  "workspace.people.review_invitation": "Daveti incele",
};
