/*
 * Latin American Spanish wording for cards that ask to share accounts or to let Vesk use a
 * verification code, along with their outcomes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * "usarlas" is feminine plural because it refers to "cuentas". "Recibido el {time}" needs a value
 * that starts with a date, as a bare "14:30" would read wrongly after "el". "unknown_sender" is a
 * complete text: putting it into "De {sender}" would double the "De".
 */
export const cardsAccess: TranslationOf<typeof english, "es-419"> = {
  "chat.tool.access.accounts_description": "Vesk puede usarlas en este chat.",
  "chat.tool.access.choose_accounts": "Elegir cuentas",
  "chat.tool.access.share": "Compartir",
  "chat.tool.access.shared": "Se compartió: {source}",
  "chat.tool.access.status.declined": "Rechazaste esto.",
  "chat.tool.access.status.expired": "Esta solicitud ya venció.",
  "chat.tool.access.status.waiting": "Vesk todavía no recibe tu respuesta.",
  "messages.code_review.caution":
    "Quien tenga el código podría iniciar sesión como tú. Compártelo solo si le pediste esto a Vesk.",
  "messages.code_review.failed": "Tu respuesta no llegó. Vuelve a intentarlo.",
  "messages.code_review.label": "Aprobación del código de verificación",
  "messages.code_review.question": "¿Puede Vesk usar este código para {host}?",
  "messages.code_review.received": "Recibido el {time}",
  "messages.code_review.sender": "De {sender}",
  "messages.code_review.unknown_sender": "De un remitente desconocido",
  "messages.code_review.use": "Usar código",
  "thread_settings.access.connections.wallet_title": "Bóveda",
};
