/*
 * Covers the Dutch text for reviewing an email or message that Vesk has drafted, from writing
 * through approval to a failed send.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * retry_request speaks as the user and asks for a fresh draft while saying not to send it yet;
 * dropping that last clause would change what is being asked. edit_prompt ends in a space after
 * the colon, so text that follows it does not run into the punctuation.
 */
export const cardsEmail: TranslationOf<typeof english, "nl"> = {
  "chat.email.approve": "Goedkeuren",
  "chat.email.approved": "Goedgekeurd",
  "chat.email.draft": "Concept",
  "chat.email.retry_request":
    "Die e-mail is niet verstuurd. Schrijf een nieuw concept dat ik kan nakijken, en verstuur het nog niet.",
  "chat.email.review": "Nakijken",
  "chat.email.review_requested": "Nieuw concept aangevraagd",
  "chat.email.save_failed": "Je wijzigingen zijn niet opgeslagen.",
  "chat.email.title": "E-mail",
  "chat.email.unavailable": "Deze e-mail is niet beschikbaar",
  "chat.email.writing": "Schrijft een e-mail",
  "chat.tool.messages.edit_prompt": "Pas het bericht zo aan: ",
  "chat.tool.messages.send_failed": "Het bericht is niet verstuurd.",
  "chat.tool.messages.unavailable": "Dit bericht is niet beschikbaar",
  "chat.tool.messages.writing": "Schrijft een bericht",
  "gmail.review.message": "Bericht",
  "gmail.review.original": "Als antwoord op",
  "gmail.review.response": "Je antwoord",
  "gmail.review.subject": "Onderwerp",
};
