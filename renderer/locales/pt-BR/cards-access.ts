/*
 * Words the cards that ask for access to accounts or other sources, and those that ask before a
 * verification code is used on a site. Declined, expired and unanswered requests each have their
 * own status.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * "usá-las" in `accounts_description` refers to "contas" and must change if that noun does. The
 * colon in `shared` lets any source name follow without "Compartilhado" having to agree with its
 * gender.
 */
export const cardsAccess: TranslationOf<typeof english, "pt-BR"> = {
  "chat.tool.access.accounts_description": "O Vesk pode usá-las nesta conversa.",
  "chat.tool.access.choose_accounts": "Escolher contas",
  "chat.tool.access.share": "Compartilhar",
  "chat.tool.access.shared": "Compartilhado: {source}",
  "chat.tool.access.status.declined": "Você recusou.",
  "chat.tool.access.status.expired": "Este pedido expirou.",
  "chat.tool.access.status.waiting": "O Vesk ainda não recebeu sua resposta.",
  "messages.code_review.caution":
    "Quem tiver o código talvez possa entrar na sua conta. Compartilhe-o só se você pediu isso ao Vesk.",
  "messages.code_review.failed": "Sua resposta não chegou. Tente novamente.",
  "messages.code_review.label": "Aprovação do código de verificação",
  "messages.code_review.question": "O Vesk pode usar este código em {host}?",
  "messages.code_review.received": "Recebido em {time}",
  "messages.code_review.sender": "De {sender}",
  "messages.code_review.unknown_sender": "De remetente desconhecido",
  "messages.code_review.use": "Usar código",
  "thread_settings.access.connections.wallet_title": "Cofre",
};
