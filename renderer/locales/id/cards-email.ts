/*
 * Covers the Indonesian text for drafting, reviewing and approving emails, and for editing
 * outgoing messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * "edit_prompt" ends in a colon and a space so that text can follow directly; trimming it would
 * join the two. The retry request speaks as the user and asks for a draft without sending, a
 * condition the wording must keep.
 */
export const cardsEmail: TranslationOf<typeof english, "id"> = {
  "chat.email.approve": "Setujui",
  "chat.email.approved": "Disetujui",
  "chat.email.draft": "Draf",
  "chat.email.retry_request":
    "Email itu tidak terkirim. Tolong tuliskan draf baru untuk kutinjau, dan jangan kirim dulu.",
  "chat.email.review": "Tinjau",
  "chat.email.review_requested": "Draf baru diminta",
  "chat.email.save_failed": "Perubahanmu tidak tersimpan.",
  "chat.email.title": "Email",
  "chat.email.unavailable": "Email ini tidak tersedia",
  "chat.email.writing": "Menulis email",
  "chat.tool.messages.edit_prompt": "Ubah pesannya seperti ini: ",
  "chat.tool.messages.send_failed": "Pesan tidak terkirim.",
  "chat.tool.messages.unavailable": "Pesan ini tidak tersedia",
  "chat.tool.messages.writing": "Menulis pesan",
  "gmail.review.message": "Pesan",
  "gmail.review.original": "Balasan untuk",
  "gmail.review.response": "Balasanmu",
  "gmail.review.subject": "Subjek",
};
