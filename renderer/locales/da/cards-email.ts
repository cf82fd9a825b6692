/*
 * Supplies the Danish texts for drafting, reviewing and approving mail, and for the similar cards
 * about other messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * The trailing space in "chat.tool.messages.edit_prompt" separates the colon from whatever is
 * written after it, so trimming it would join the two. The retry request asks for a new draft and
 * says not to send it yet, which keeps the person's review ahead of sending.
 */
export const cardsEmail: TranslationOf<typeof english, "da"> = {
  "chat.email.approve": "Godkend",
  "chat.email.approved": "Godkendt",
  "chat.email.draft": "Kladde",
  "chat.email.retry_request":
    "Mailen blev ikke sendt. Skriv en ny kladde til den, som jeg kan gennemse, og send den ikke endnu.",
  "chat.email.review": "Gennemse",
  "chat.email.review_requested": "Der er bedt om en ny kladde",
  "chat.email.save_failed": "Dine ændringer blev ikke gemt.",
  "chat.email.title": "Mail",
  "chat.email.unavailable": "Denne mail er ikke tilgængelig",
  "chat.email.writing": "Skriver en mail",
  "chat.tool.messages.edit_prompt": "Ret beskeden sådan her: ",
  "chat.tool.messages.send_failed": "Beskeden blev ikke sendt.",
  "chat.tool.messages.unavailable": "Denne besked er ikke tilgængelig",
  "chat.tool.messages.writing": "Skriver en besked",
  "gmail.review.message": "Besked",
  "gmail.review.original": "Som svar på",
  "gmail.review.response": "Dit svar",
  "gmail.review.subject": "Emne",
};
