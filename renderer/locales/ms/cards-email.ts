/*
 * Provides the Malay text for drafting, reviewing and approving e-mails and other messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * retry_request asks for a new draft and also says not to send it yet; dropping that second clause
 * would lose the review step. edit_prompt ends with a colon and a space so that the person's own
 * words can follow directly, so the trailing space must not be trimmed.
 */
export const cardsEmail: TranslationOf<typeof english, "ms"> = {
  "chat.email.approve": "Luluskan",
  "chat.email.approved": "Diluluskan",
  "chat.email.draft": "Draf",
  "chat.email.retry_request":
    "E-mel itu tidak dihantar. Sila tulis draf baharu untuk saya semak, dan jangan hantar draf itu dahulu.",
  "chat.email.review": "Semak",
  "chat.email.review_requested": "Draf baharu diminta",
  "chat.email.save_failed": "Tidak dapat menyimpan perubahan anda.",
  "chat.email.title": "E-mel",
  "chat.email.unavailable": "E-mel ini tidak tersedia",
  "chat.email.writing": "Menulis e-mel",
  "chat.tool.messages.edit_prompt": "Ubah mesej itu begini: ",
  "chat.tool.messages.send_failed": "Mesej itu tidak dihantar.",
  "chat.tool.messages.unavailable": "Mesej ini tidak tersedia",
  "chat.tool.messages.writing": "Menulis mesej",
  "gmail.review.message": "Mesej",
  "gmail.review.original": "Sebagai balasan kepada",
  "gmail.review.response": "Balasan anda",
  "gmail.review.subject": "Subjek",
};
