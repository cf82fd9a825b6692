/*
 * Gives Bengali wording to cards about chat invitations, workspace membership and how proactive
 * Vesk is.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * In "request_title" the @ is part of the text, so {username} must arrive without one or it shows
 * twice. {name} there is the workspace, not the person.
 */
export const cardsThreads: TranslationOf<typeof english, "bn"> = {
  "chat.proactivity.adjust": "বদলান",
  "chat.proactivity.changed": "উদ্যোগ এখন: {level}",
  "chat.thread_invitation.failed": "এখন এই চ্যাটে কাউকে আমন্ত্রণ জানানো যাচ্ছে না। আবার চেষ্টা করুন।",
  "chat.tool.owner.share_fallback": "Vesk চ্যাটের মালিককে অন্যদের আমন্ত্রণ জানাতে বলেছে।",
  "chat.tool.thread.joined": "যোগ দিয়েছেন",
  "workspace.event.approved": "অনুমোদিত",
  "workspace.event.closed": "আর খোলা নেই",
  "workspace.event.joined": "যোগ দিয়েছেন",
  "workspace.event.request_title": "@{username} {name} ওয়ার্কস্পেসে যোগ দিতে চান",
  "workspace.invitation.answer_failed": "আপনার উত্তর পৌঁছায়নি। আবার চেষ্টা করুন।",
  "workspace.people.review_invitation": "আমন্ত্রণ দেখে নিন",
};
