/*
 * Supplies the `es` text for chat invitations and for requests to join a workspace.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "es"> = {
  "chat.proactivity.adjust": "Ajustar",
  "chat.proactivity.changed": "Iniciativa de Vesk: {level}",
  "chat.thread_invitation.failed": "Ahora mismo no se puede invitar a nadie a este chat. Inténtalo de nuevo.",
  "chat.tool.owner.share_fallback": "Vesk ha pedido a quien es titular del chat que invite a gente.",
  "chat.tool.thread.joined": "Te has unido",
  "workspace.event.approved": "Aprobada",
  "workspace.event.closed": "Ya no está abierta",
  "workspace.event.joined": "Te has unido",
  "workspace.event.request_title": "@{username} pide unirse a {name}",
  "workspace.invitation.answer_failed": "Tu respuesta no ha llegado. Inténtalo de nuevo.",
  "workspace.people.review_invitation": "Revisar invitación",
};
