/*
 * Holds the text for drafting, reviewing and approving emails, along with the matching states for
 * other messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * `edit_prompt` ends with a space on purpose, so text that follows the colon doesn't run into it;
 * trimming it would join the two. `retry_request` asks for a new draft and explicitly says not to
 * send yet, a condition the wording must keep.
 */
export const cardsEmail: TranslationOf<typeof english, "pt-BR"> = {
  "chat.email.approve": "Aprovar",
  "chat.email.approved": "Aprovado",
  "chat.email.draft": "Rascunho",
  "chat.email.retry_request":
    "Esse e-mail não foi enviado. Escreva um novo rascunho dele para eu revisar, por favor, e não envie ainda.",
  "chat.email.review": "Revisar",
  "chat.email.review_requested": "Novo rascunho pedido",
  "chat.email.save_failed": "Suas alterações não foram salvas.",
  "chat.email.title": "E-mail",
  "chat.email.unavailable": "Este e-mail não está disponível",
  "chat.email.writing": "Escrevendo um e-mail",
  "chat.tool.messages.edit_prompt": "Altere a mensagem assim: ",
  "chat.tool.messages.send_failed": "A mensagem não foi enviada.",
  "chat.tool.messages.unavailable": "Esta mensagem não está disponível",
  "chat.tool.messages.writing": "Escrevendo uma mensagem",
  "gmail.review.message": "Mensagem",
  "gmail.review.original": "Em resposta a",
  "gmail.review.response": "Sua resposta",
  "gmail.review.subject": "Assunto",
};
