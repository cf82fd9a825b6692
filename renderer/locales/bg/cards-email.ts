/*
 * Translates the review cards for drafted emails and messages, with their approval, saving and
 * failure states.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * The trailing space in edit_prompt separates the colon from whatever text follows it, so trimming
 * the value would run the two together. The retry request is phrased as the user asking for a
 * fresh draft and explicitly says not to send it yet.
 */
export const cardsEmail: TranslationOf<typeof english, "bg"> = {
  "chat.email.approve": "Одобряване",
  "chat.email.approved": "Одобрен",
  "chat.email.draft": "Чернова",
  "chat.email.retry_request":
    "Този имейл не беше изпратен. Моля, напиши ми нова чернова за преглед и още не я изпращай.",
  "chat.email.review": "Преглед",
  "chat.email.review_requested": "Поискана е нова чернова",
  "chat.email.save_failed": "Промените ви не са запазени.",
  "chat.email.title": "Имейл",
  "chat.email.unavailable": "Този имейл не е достъпен",
  "chat.email.writing": "Пише се имейл",
  "chat.tool.messages.edit_prompt": "Промени съобщението така: ",
  "chat.tool.messages.send_failed": "Съобщението не е изпратено.",
  "chat.tool.messages.unavailable": "Това съобщение не е достъпно",
  "chat.tool.messages.writing": "Пише се съобщение",
  "gmail.review.message": "Съобщение",
  "gmail.review.original": "В отговор на",
  "gmail.review.response": "Вашият отговор",
  "gmail.review.subject": "Тема",
};
