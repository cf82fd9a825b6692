/*
 * Supplies the Latin American Spanish texts for chat invitations, workspace join requests and the
 * assistant's proactivity setting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "es-419"> = {
  "chat.proactivity.adjust": "Ajustar",
  "chat.proactivity.changed": "Proactividad de Vesk: {level}",
  "chat.thread_invitation.failed":
    "No se puede invitar a nadie a este chat en este momento. Vuelve a intentarlo.",
  "chat.tool.owner.share_fallback": "Vesk le pidió a quien es titular del chat que invite a otras personas.",
  "chat.tool.thread.joined": "Te uniste",
  "workspace.event.approved": "Aprobada",
  "workspace.event.closed": "Ya no está abierta",
  "workspace.event.joined": "Te uniste",
  "workspace.event.request_title": "@{username} pide unirse a {name}",
  "workspace.invitation.answer_failed": "Tu respuesta no llegó. Vuelve a intentarlo.",
  "workspace.people.review_invitation": "Revisar invitación",
};
