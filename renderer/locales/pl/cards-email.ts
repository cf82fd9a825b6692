/*
 * Polish texts for drafting, checking and sending e-mails and messages from a card.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * The trailing space in `edit_prompt` is needed: it separates the colon from whatever text
 * follows, so trimming it would run the two together. `retry_request` speaks as the user and asks
 * for a new draft while forbidding sending, so both halves must survive rewording.
 */
export const cardsEmail: TranslationOf<typeof english, "pl"> = {
  "chat.email.approve": "Zatwierdź",
  "chat.email.approved": "Zatwierdzono",
  "chat.email.draft": "Szkic",
  "chat.email.retry_request":
    "Ten e-mail nie został wysłany. Napisz mi jego nowy szkic do sprawdzenia i jeszcze go nie wysyłaj.",
  "chat.email.review": "Sprawdź",
  "chat.email.review_requested": "Poproszono o nowy szkic",
  "chat.email.save_failed": "Zmiany nie zostały zapisane.",
  "chat.email.title": "E-mail",
  "chat.email.unavailable": "Ten e-mail jest niedostępny",
  "chat.email.writing": "Pisanie e-maila",
  "chat.tool.messages.edit_prompt": "Zmień wiadomość tak: ",
  "chat.tool.messages.send_failed": "Wiadomość nie została wysłana.",
  "chat.tool.messages.unavailable": "Ta wiadomość jest niedostępna",
  "chat.tool.messages.writing": "Pisanie wiadomości",
  "gmail.review.message": "Treść",
  "gmail.review.original": "W odpowiedzi na",
  "gmail.review.response": "Twoja odpowiedź",
  "gmail.review.subject": "Temat",
};
