/*
 * Supplies the Czech text for reviewing, approving and retrying drafted e-mails and other messages
 * in a chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * The trailing space in edit_prompt matters, because the user's own words continue straight after
 * the colon. retry_request asks for a fresh draft and also says not to send it yet; dropping that
 * half would change what the assistant is asked to do.
 */
export const cardsEmail: TranslationOf<typeof english, "cs"> = {
  "chat.email.approve": "Schválit",
  "chat.email.approved": "Schváleno",
  "chat.email.draft": "Koncept",
  "chat.email.retry_request":
    "Ten e-mail se neodeslal. Napiš mi prosím nový koncept ke kontrole a zatím ho neposílej.",
  "chat.email.review": "Zkontrolovat",
  "chat.email.review_requested": "Nový koncept vyžádán",
  "chat.email.save_failed": "Vaše změny se neuložily.",
  "chat.email.title": "E-mail",
  "chat.email.unavailable": "Tento e-mail není k dispozici",
  "chat.email.writing": "Psaní e-mailu",
  "chat.tool.messages.edit_prompt": "Změň zprávu takhle: ",
  "chat.tool.messages.send_failed": "Zpráva se neodeslala.",
  "chat.tool.messages.unavailable": "Tato zpráva není k dispozici",
  "chat.tool.messages.writing": "Psaní zprávy",
  "gmail.review.message": "Zpráva",
  "gmail.review.original": "Odpověď na",
  "gmail.review.response": "Vaše odpověď",
  "gmail.review.subject": "Předmět",
};
