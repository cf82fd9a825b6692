/*
 * Holds the German texts for emails and other messages drafted in a chat, from writing through
 * checking and approval to a failed send, plus the field labels of the review view.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * edit_prompt ends with a space on purpose: text placed behind it, such as "kürzer", gives "Ändere
 * die Nachricht so: kürzer", and trimming it would glue the two together. retry_request is the
 * user's own message to Vesk and asks for a draft without sending, so that part must survive
 * rewording.
 */
export const cardsEmail: TranslationOf<typeof english, "de"> = {
  "chat.email.approve": "Genehmigen",
  "chat.email.approved": "Genehmigt",
  "chat.email.draft": "Entwurf",
  "chat.email.retry_request":
    "Diese E-Mail wurde nicht gesendet. Schreib mir bitte einen neuen Entwurf davon zum Prüfen und sende ihn noch nicht.",
  "chat.email.review": "Prüfen",
  "chat.email.review_requested": "Neuer Entwurf angefordert",
  "chat.email.save_failed": "Deine Änderungen wurden nicht gespeichert.",
  "chat.email.title": "E-Mail",
  "chat.email.unavailable": "Diese E-Mail ist nicht verfügbar",
  "chat.email.writing": "Eine E-Mail wird geschrieben",
  "chat.tool.messages.edit_prompt": "Ändere die Nachricht so: ",
  "chat.tool.messages.send_failed": "Die Nachricht wurde nicht gesendet.",
  "chat.tool.messages.unavailable": "Diese Nachricht ist nicht verfügbar",
  "chat.tool.messages.writing": "Eine Nachricht wird geschrieben",
  "gmail.review.message": "Nachricht",
  "gmail.review.original": "Als Antwort auf",
  "gmail.review.response": "Deine Antwort",
  "gmail.review.subject": "Betreff",
};
