/*
 * Indonesian text for cards about the assistant's initiative level, chat invitations and workspace
 * join requests.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "id"> = {
  "chat.proactivity.adjust": "Sesuaikan",
  "chat.proactivity.changed": "Inisiatif Vesk sekarang: {level}",
  "chat.thread_invitation.failed": "Tidak bisa mengundang siapa pun ke obrolan ini saat ini. Coba lagi.",
  "chat.tool.owner.share_fallback": "Vesk meminta pemilik obrolan mengundang orang.",
  "chat.tool.thread.joined": "Sudah bergabung",
  "workspace.event.approved": "Disetujui",
  "workspace.event.closed": "Sudah ditutup",
  "workspace.event.joined": "Sudah bergabung",
  "workspace.event.request_title": "@{username} minta bergabung ke {name}",
  "workspace.invitation.answer_failed": "Jawabanmu tidak sampai. Coba lagi.",
  "workspace.people.review_invitation": "Tinjau undangan",
};
