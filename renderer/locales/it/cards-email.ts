/*
 * Italian labels and notices for reviewing, approving and rewriting email drafts and text messages
 * before they go out.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * edit_prompt ends with a colon and a space on purpose: text typed after it would otherwise run
 * into the colon. retry_request is phrased as the user's instruction and must keep its last
 * clause, which tells the assistant not to send the new draft yet. Approvata is feminine to agree
 * with email.
 */
export const cardsEmail: TranslationOf<typeof english, "it"> = {
  "chat.email.approve": "Approva",
  "chat.email.approved": "Approvata",
  "chat.email.draft": "Bozza",
  "chat.email.retry_request":
    "L’email non è stata inviata. Scrivimi una nuova bozza da rivedere, e non inviarla ancora.",
  "chat.email.review": "Rivedi",
  "chat.email.review_requested": "Nuova bozza richiesta",
  "chat.email.save_failed": "Le tue modifiche non sono state salvate.",
  "chat.email.title": "Email",
  "chat.email.unavailable": "Questa email non è disponibile",
  "chat.email.writing": "Scrittura di un’email",
  "chat.tool.messages.edit_prompt": "Cambia il messaggio così: ",
  "chat.tool.messages.send_failed": "Il messaggio non è stato inviato.",
  "chat.tool.messages.unavailable": "Questo messaggio non è disponibile",
  "chat.tool.messages.writing": "Scrittura di un messaggio",
  "gmail.review.message": "Messaggio",
  "gmail.review.original": "In risposta a",
  "gmail.review.response": "La tua risposta",
  "gmail.review.subject": "Oggetto",
};
