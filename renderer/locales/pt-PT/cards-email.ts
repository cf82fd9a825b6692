/*
 * European Portuguese text for cards where the user reads, edits and approves an e-mail or message
 * draft before it goes out.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * edit_prompt ends with a space on purpose: text added after the colon would otherwise run into
 * it, as in "assim:mais curta". retry_request speaks for the user and asks for a new draft without
 * sending it, so dropping its last clause would change what is being requested.
 */
export const cardsEmail: TranslationOf<typeof english, "pt-PT"> = {
  "chat.email.approve": "Aprovar",
  "chat.email.approved": "Aprovado",
  "chat.email.draft": "Rascunho",
  "chat.email.retry_request":
    "Esse e-mail não foi enviado. Escreve, por favor, um novo rascunho para eu rever, e não o envies ainda.",
  "chat.email.review": "Rever",
  "chat.email.review_requested": "Novo rascunho pedido",
  "chat.email.save_failed": "As tuas alterações não foram guardadas.",
  "chat.email.title": "E-mail",
  "chat.email.unavailable": "Este e-mail não está disponível",
  "chat.email.writing": "A escrever um e-mail",
  "chat.tool.messages.edit_prompt": "Altera a mensagem assim: ",
  "chat.tool.messages.send_failed": "A mensagem não foi enviada.",
  "chat.tool.messages.unavailable": "Esta mensagem não está disponível",
  "chat.tool.messages.writing": "A escrever uma mensagem",
  "gmail.review.message": "Mensagem",
  "gmail.review.original": "Em resposta a",
  "gmail.review.response": "A tua resposta",
  "gmail.review.subject": "Assunto",
};
