/*
 * Italian text for joining chats and workspaces, answering invitations and adjusting how much
 * initiative the assistant takes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * Approvata and «Non più aperta» are feminine, agreeing with richiesta. «A chi è titolare» avoids
 * giving the chat owner a gender. In request_title the @ belongs to the string, so {username}
 * should come without one.
 */
export const cardsThreads: TranslationOf<typeof english, "it"> = {
  "chat.proactivity.adjust": "Regola",
  "chat.proactivity.changed": "Livello di iniziativa: {level}",
  "chat.thread_invitation.failed": "Al momento non è possibile invitare nessuno in questa chat. Riprova.",
  "chat.tool.owner.share_fallback": "Vesk ha chiesto a chi è titolare della chat di invitare persone.",
  "chat.tool.thread.joined": "Partecipi già",
  "workspace.event.approved": "Approvata",
  "workspace.event.closed": "Non più aperta",
  "workspace.event.joined": "Partecipi già",
  "workspace.event.request_title": "@{username} chiede di entrare in {name}",
  "workspace.invitation.answer_failed": "La tua risposta non è arrivata. Riprova.",
  "workspace.people.review_invitation": "Vedi invito",
};
