/*
 * Words the Bokmål cards for drafting, reviewing and approving e-mails and other messages,
 * together with the notices for drafts that could not be saved or sent.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * retry_request is the user's request for a new draft, and its last sentence, telling Vesk not to
 * send yet, keeps the review step in place. edit_prompt ends in a colon and a space so that text
 * can follow directly.
 */
export const cardsEmail: TranslationOf<typeof english, "nb"> = {
  "chat.email.approve": "Godkjenn",
  "chat.email.approved": "Godkjent",
  "chat.email.draft": "Utkast",
  "chat.email.retry_request":
    "Den e-posten ble ikke sendt. Kan du skrive et nytt utkast som jeg kan se over? Ikke send det ennå.",
  "chat.email.review": "Se over",
  "chat.email.review_requested": "Bedt om nytt utkast",
  "chat.email.save_failed": "Kunne ikke lagre endringene dine.",
  "chat.email.title": "E-post",
  "chat.email.unavailable": "Denne e-posten er ikke tilgjengelig",
  "chat.email.writing": "Skriver en e-post",
  "chat.tool.messages.edit_prompt": "Endre meldingen slik: ",
  "chat.tool.messages.send_failed": "Meldingen ble ikke sendt.",
  "chat.tool.messages.unavailable": "Denne meldingen er ikke tilgjengelig",
  "chat.tool.messages.writing": "Skriver en melding",
  "gmail.review.message": "Melding",
  "gmail.review.original": "Som svar på",
  "gmail.review.response": "Svaret ditt",
  "gmail.review.subject": "Emne",
};
