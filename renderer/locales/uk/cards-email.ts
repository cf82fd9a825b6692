/*
 * Covers the Ukrainian text for drafting, reviewing and approving emails and messages inside a
 * chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * The edit_prompt value ends with a space because the text is left open for words to follow;
 * trimming it would glue them to the colon. The retry_request is phrased as the user speaking and
 * asks for a new draft without sending it, so keep that last condition when rewording.
 */
export const cardsEmail: TranslationOf<typeof english, "uk"> = {
  "chat.email.approve": "Схвалити",
  "chat.email.approved": "Схвалено",
  "chat.email.draft": "Чернетка",
  "chat.email.retry_request":
    "Цей лист не надіслано. Напиши мені, будь ласка, його нову чернетку для перевірки, але поки не надсилай.",
  "chat.email.review": "Переглянути",
  "chat.email.review_requested": "Запит на нову чернетку надіслано",
  "chat.email.save_failed": "Твої зміни не збережено.",
  "chat.email.title": "Лист",
  "chat.email.unavailable": "Цей лист недоступний",
  "chat.email.writing": "Пише лист",
  "chat.tool.messages.edit_prompt": "Зміни повідомлення так: ",
  "chat.tool.messages.send_failed": "Повідомлення не надіслано.",
  "chat.tool.messages.unavailable": "Це повідомлення недоступне",
  "chat.tool.messages.writing": "Пише повідомлення",
  "gmail.review.message": "Текст листа",
  "gmail.review.original": "У відповідь на",
  "gmail.review.response": "Твоя відповідь",
  "gmail.review.subject": "Тема",
};
