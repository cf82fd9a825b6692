/*
 * Turkish wording for reviewing, approving and redrafting emails and messages the assistant has
 * written.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * The edit prompt ends in a space on purpose of its use as a lead-in: without it, text added after
 * it would touch the colon. The retry request speaks as the user and asks for a fresh draft that
 * is not sent yet.
 */
export const cardsEmail: TranslationOf<typeof english, "tr"> = {
  "chat.email.approve": "Onayla",
  "chat.email.approved": "Onaylandı",
  "chat.email.draft": "Taslak",
  "chat.email.retry_request":
    "Bu e-posta gönderilmedi. Lütfen incelemem için yeni bir taslağını yaz ve henüz gönderme.",
  "chat.email.review": "İncele",
  "chat.email.review_requested": "Yeni taslak istendi",
  "chat.email.save_failed": "Değişikliklerin kaydedilmedi.",
  "chat.email.title": "E-posta",
  "chat.email.unavailable": "Bu e-posta kullanılamıyor",
  "chat.email.writing": "E-posta yazılıyor",
  "chat.tool.messages.edit_prompt": "Mesajı şöyle değiştir: ",
  "chat.tool.messages.send_failed": "Mesaj gönderilmedi.",
  "chat.tool.messages.unavailable": "Bu mesaj kullanılamıyor",
  "chat.tool.messages.writing": "Mesaj yazılıyor",
  "gmail.review.message": "Mesaj",
  "gmail.review.original": "Yanıtlanan",
  "gmail.review.response": "Yanıtın",
  "gmail.review.subject": "Konu",
};
