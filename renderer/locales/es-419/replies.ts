/*
 * Supplies the Latin American Spanish texts for asking the assistant about selected message text
 * and for replies that fail to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "es-419"> = {
  "chat.message.selection.ask_placeholder": "Pregunta sobre esto…",
  "chat.message.selection.ask_vesk": "Preguntarle a Vesk",
  "chat.message.selection.sent": "Enviado a tu chat con Vesk",
  "chat.reply.chain.failed": "No se pudieron cargar las respuestas.",
};
