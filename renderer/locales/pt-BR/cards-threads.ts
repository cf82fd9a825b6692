/*
 * Words cards about conversation and workspace invitations, join requests and changes to how
 * proactive Vesk is.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

/**
 * The `@` in `request_title` is part of the string, so `{username}` must arrive without one or it
 * would appear twice. The two "Você entrou" entries belong to separate events, a conversation and
 * a workspace.
 */
export const cardsThreads: TranslationOf<typeof english, "pt-BR"> = {
  "chat.proactivity.adjust": "Ajustar",
  "chat.proactivity.changed": "Proatividade agora: {level}",
  "chat.thread_invitation.failed":
    "Não é possível convidar ninguém para esta conversa agora. Tente novamente.",
  "chat.tool.owner.share_fallback": "O Vesk pediu a quem é proprietário da conversa para convidar pessoas.",
  "chat.tool.thread.joined": "Você entrou",
  "workspace.event.approved": "Aprovado",
  "workspace.event.closed": "Não está mais aberto",
  "workspace.event.joined": "Você entrou",
  "workspace.event.request_title": "@{username} pede para entrar em {name}",
  "workspace.invitation.answer_failed": "Sua resposta não chegou. Tente novamente.",
  "workspace.people.review_invitation": "Ver convite",
};
