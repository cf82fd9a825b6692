/*
 * Gives the Hungarian text for email and message drafts that the user reads, edits and approves.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * retry_request asks for a new draft and explicitly says not to send it yet; losing that last
 * clause would change the instruction. edit_prompt ends in a space so that the user's wording can
 * follow the colon directly.
 */
export const cardsEmail: TranslationOf<typeof english, "hu"> = {
  "chat.email.approve": "Jóváhagyás",
  "chat.email.approved": "Jóváhagyva",
  "chat.email.draft": "Piszkozat",
  "chat.email.retry_request":
    "Az az e-mail nem ment el. Kérlek, írj róla egy új piszkozatot, hogy átnézhessem, és még ne küldd el.",
  "chat.email.review": "Áttekintés",
  "chat.email.review_requested": "Új piszkozat kérve",
  "chat.email.save_failed": "Nem sikerült menteni a módosításaidat.",
  "chat.email.title": "E-mail",
  "chat.email.unavailable": "Ez az e-mail nem érhető el",
  "chat.email.writing": "E-mail írása",
  "chat.tool.messages.edit_prompt": "Módosítsd így az üzenetet: ",
  "chat.tool.messages.send_failed": "Nem sikerült elküldeni az üzenetet.",
  "chat.tool.messages.unavailable": "Ez az üzenet nem érhető el",
  "chat.tool.messages.writing": "Üzenet írása",
  "gmail.review.message": "Üzenet",
  "gmail.review.original": "Válasz erre",
  "gmail.review.response": "A válaszod",
  "gmail.review.subject": "Tárgy",
};
