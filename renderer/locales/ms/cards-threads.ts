/*
 * Gives the Malay text for invitations, join requests and changes to how much initiative the
 * assistant takes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "ms"> = {
  "chat.proactivity.adjust": "Laraskan",
  "chat.proactivity.changed": "Inisiatif kini: {level}",
  "chat.thread_invitation.failed": "Tiada sesiapa boleh dijemput ke sembang ini sekarang. Sila cuba lagi.",
  "chat.tool.owner.share_fallback": "Vesk telah meminta pemilik sembang menjemput orang.",
  "chat.tool.thread.joined": "Telah menyertai",
  "workspace.event.approved": "Diluluskan",
  "workspace.event.closed": "Tidak lagi terbuka",
  "workspace.event.joined": "Telah menyertai",
  "workspace.event.request_title": "@{username} meminta untuk menyertai {name}",
  "workspace.invitation.answer_failed": "Jawapan anda tidak sampai. Sila cuba lagi.",
  "workspace.people.review_invitation": "Semak jemputan",
};
