/*
 * Supplies the `es` text for cards that ask to share accounts or to approve the use of a
 * verification code, along with the answers and the expired state.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The caution says that a code may let its holder sign in as the person, so it keeps the condition
 * that they asked for it themselves. "Compartido: {source}" uses a colon, which spares the
 * sentence an article for the source.
 */
export const cardsAccess: TranslationOf<typeof english, "es"> = {
  "chat.tool.access.accounts_description": "Vesk puede usarlas en este chat.",
  "chat.tool.access.choose_accounts": "Elegir cuentas",
  "chat.tool.access.share": "Compartir",
  "chat.tool.access.shared": "Compartido: {source}",
  "chat.tool.access.status.declined": "Has rechazado esta solicitud.",
  "chat.tool.access.status.expired": "Esta solicitud ha caducado.",
  "chat.tool.access.status.waiting": "Vesk aún no ha recibido tu respuesta.",
  "messages.code_review.caution":
    "Quien tenga el código quizá pueda iniciar sesión como si fueras tú. Compártelo solo si se lo has pedido tú a Vesk.",
  "messages.code_review.failed": "Tu respuesta no ha llegado. Inténtalo de nuevo.",
  "messages.code_review.label": "Aprobación de un código de verificación",
  "messages.code_review.question": "¿Puede Vesk usar este código para {host}?",
  "messages.code_review.received": "Recibido el {time}",
  "messages.code_review.sender": "De {sender}",
  "messages.code_review.unknown_sender": "De un remitente desconocido",
  "messages.code_review.use": "Usar código",
  "thread_settings.access.connections.wallet_title": "Bóveda",
};
