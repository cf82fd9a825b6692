/*
 * Holds the Romanian labels for drafting, checking and approving an e-mail, with matching texts
 * for other messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * edit_prompt ends in a space after its colon so that words added after it do not run into it;
 * trimming the string would lose that gap. retry_request is written in the reader's voice and asks
 * for a new draft without sending it, which keeps the checking step in place.
 */
export const cardsEmail: TranslationOf<typeof english, "ro"> = {
  "chat.email.approve": "Aprobă",
  "chat.email.approved": "Aprobat",
  "chat.email.draft": "Ciornă",
  "chat.email.retry_request":
    "E-mailul acela nu a fost trimis. Te rog să-mi scrii o ciornă nouă ca să o verific, dar nu o trimite încă.",
  "chat.email.review": "Verifică",
  "chat.email.review_requested": "Ciornă nouă cerută",
  "chat.email.save_failed": "Modificările tale nu au fost salvate.",
  "chat.email.title": "E-mail",
  "chat.email.unavailable": "Acest e-mail nu este disponibil",
  "chat.email.writing": "Se scrie un e-mail",
  "chat.tool.messages.edit_prompt": "Modifică mesajul astfel: ",
  "chat.tool.messages.send_failed": "Mesajul nu a fost trimis.",
  "chat.tool.messages.unavailable": "Acest mesaj nu este disponibil",
  "chat.tool.messages.writing": "Se scrie un mesaj",
  "gmail.review.message": "Mesaj",
  "gmail.review.original": "Ca răspuns la",
  "gmail.review.response": "Răspunsul tău",
  "gmail.review.subject": "Subiect",
};
