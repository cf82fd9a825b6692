import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

export const cardsEmail: TranslationOf<typeof english, "sv"> = {
  "chat.email.approve": "Godkänn",
  "chat.email.approved": "Godkänt",
  "chat.email.draft": "Utkast",
  "chat.email.retry_request":
    "Det mejlet skickades inte. Skriv ett nytt utkast som jag kan granska, och skicka det inte än.",
  "chat.email.review": "Granska",
  "chat.email.review_requested": "Nytt utkast begärt",
  "chat.email.save_failed": "Det gick inte att spara dina ändringar.",
  "chat.email.title": "Mejl",
  "chat.email.unavailable": "Det här mejlet är inte tillgängligt",
  "chat.email.writing": "Skriver ett mejl",
  "chat.tool.messages.edit_prompt": "Ändra meddelandet så här: ",
  "chat.tool.messages.send_failed": "Meddelandet skickades inte.",
  "chat.tool.messages.unavailable": "Det här meddelandet är inte tillgängligt",
  "chat.tool.messages.writing": "Skriver ett meddelande",
  "gmail.review.message": "Meddelande",
  "gmail.review.original": "Som svar på",
  "gmail.review.response": "Ditt svar",
  "gmail.review.subject": "Ämne",
};
