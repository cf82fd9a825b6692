/*
 * Supplies the `es` text for drafting, reviewing and approving emails and other messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * `retry_request` is written as the person's own request and asks for a draft without sending;
 * dropping its last clause would change what is asked. `edit_prompt` ends in a space so that the
 * text after it does not touch the colon.
 */
export const cardsEmail: TranslationOf<typeof english, "es"> = {
  "chat.email.approve": "Aprobar",
  "chat.email.approved": "Aprobado",
  "chat.email.draft": "Borrador",
  "chat.email.retry_request":
    "Ese correo no se ha enviado. Escríbeme un borrador nuevo para revisarlo, por favor, y no lo envíes todavía.",
  "chat.email.review": "Revisar",
  "chat.email.review_requested": "Borrador nuevo solicitado",
  "chat.email.save_failed": "Tus cambios no se han guardado.",
  "chat.email.title": "Correo",
  "chat.email.unavailable": "Este correo no está disponible",
  "chat.email.writing": "Escribiendo un correo",
  "chat.tool.messages.edit_prompt": "Cambia el mensaje así: ",
  "chat.tool.messages.send_failed": "El mensaje no se ha enviado.",
  "chat.tool.messages.unavailable": "Este mensaje no está disponible",
  "chat.tool.messages.writing": "Escribiendo un mensaje",
  "gmail.review.message": "Mensaje",
  "gmail.review.original": "En respuesta a",
  "gmail.review.response": "Tu respuesta",
  "gmail.review.subject": "Asunto",
};
