/*
 * European Portuguese text for joining conversations and workspaces, answering invitations and
 * changing how proactive the assistant is. Some keys start with workspace.invitation, a prefix
 * also used by the links catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * share_fallback says "quem é titular" so the owner's gender need not be known. In request_title
 * the "@" belongs to the text, so {username} has to be supplied without one.
 */
export const cardsThreads: TranslationOf<typeof english, "pt-PT"> = {
  "chat.proactivity.adjust": "Ajustar",
  "chat.proactivity.changed": "Proatividade agora: {level}",
  "chat.thread_invitation.failed":
    "De momento, não é possível convidar ninguém para esta conversa. Tenta novamente.",
  "chat.tool.owner.share_fallback": "O Vesk pediu a quem é titular da conversa que convide pessoas.",
  "chat.tool.thread.joined": "Já participas",
  "workspace.event.approved": "Aprovado",
  "workspace.event.closed": "Já não está aberto",
  "workspace.event.joined": "Já participas",
  "workspace.event.request_title": "@{username} pede para entrar em {name}",
  "workspace.invitation.answer_failed": "A tua resposta não chegou. Tenta novamente.",
  "workspace.people.review_invitation": "Rever convite",
};
