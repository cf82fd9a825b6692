import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

export const cardsEmail: TranslationOf<typeof english, "ru"> = {
  "chat.email.approve": "Одобрить",
  "chat.email.approved": "Одобрено",
  "chat.email.draft": "Черновик",
  "chat.email.retry_request":
    "То письмо не отправлено. Напиши, пожалуйста, новый черновик мне на проверку и пока не отправляй его.",
  "chat.email.review": "Проверить",
  "chat.email.review_requested": "Запрошен новый черновик",
  "chat.email.save_failed": "Изменения не сохранены.",
  "chat.email.title": "Письмо",
  "chat.email.unavailable": "Это письмо недоступно",
  "chat.email.writing": "Пишет письмо",
  "chat.tool.messages.edit_prompt": "Измени сообщение так: ",
  "chat.tool.messages.send_failed": "Сообщение не отправлено.",
  "chat.tool.messages.unavailable": "Это сообщение недоступно",
  "chat.tool.messages.writing": "Пишет сообщение",
  "gmail.review.message": "Текст письма",
  "gmail.review.original": "В ответ на",
  "gmail.review.response": "Твой ответ",
  "gmail.review.subject": "Тема",
};
