/*
 * Holds the Arabic texts for proactivity, thread invitations and requests to join a workspace.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * The @ is part of "request_title", so {username} has to come without one or it would show twice.
 */
export const cardsThreads: TranslationOf<typeof english, "ar"> = {
  "chat.proactivity.adjust": "ضبط",
  "chat.proactivity.changed": "المبادرة الآن: {level}",
  "chat.thread_invitation.failed": "تتعذّر دعوة أحد إلى هذه المحادثة الآن. حاول مجددًا.",
  "chat.tool.owner.share_fallback": "طلب Vesk من مالك المحادثة دعوة أشخاص.",
  "chat.tool.thread.joined": "تم الانضمام",
  "workspace.event.approved": "تمت الموافقة",
  "workspace.event.closed": "لم يعد مفتوحًا",
  "workspace.event.joined": "تم الانضمام",
  "workspace.event.request_title": "يطلب @{username} الانضمام إلى {name}",
  "workspace.invitation.answer_failed": "لم تصل إجابتك. حاول مجددًا.",
  "workspace.people.review_invitation": "مراجعة الدعوة",
};
