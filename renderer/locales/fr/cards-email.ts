/*
 * Holds the French text for reviewing drafted e-mails and messages before they go out, including
 * failed sends and unsaved changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * The edit prompt ends with a colon and a space because the user's own words follow it; trimming
 * the space would run them together. The retry request is phrased as the user speaking and
 * explicitly asks for a draft that is not sent yet, a condition any rewording must keep.
 */
export const cardsEmail: TranslationOf<typeof english, "fr"> = {
  "chat.email.approve": "Approuver",
  "chat.email.approved": "Approuvé",
  "chat.email.draft": "Brouillon",
  "chat.email.retry_request":
    "Cet e-mail n’a pas été envoyé. Rédige-m’en un nouveau brouillon à relire, et ne l’envoie pas encore, s’il te plaît.",
  "chat.email.review": "Relire",
  "chat.email.review_requested": "Nouveau brouillon demandé",
  "chat.email.save_failed": "Tes modifications n’ont pas été enregistrées.",
  "chat.email.title": "E-mail",
  "chat.email.unavailable": "Cet e-mail n’est pas disponible",
  "chat.email.writing": "Rédaction d’un e-mail",
  "chat.tool.messages.edit_prompt": "Modifie le message comme ceci : ",
  "chat.tool.messages.send_failed": "Le message n’a pas été envoyé.",
  "chat.tool.messages.unavailable": "Ce message n’est pas disponible",
  "chat.tool.messages.writing": "Rédaction d’un message",
  "gmail.review.message": "Message",
  "gmail.review.original": "En réponse à",
  "gmail.review.response": "Ta réponse",
  "gmail.review.subject": "Objet",
};
