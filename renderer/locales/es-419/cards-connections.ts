/*
 * Latin American Spanish wording for cards that connect an account, reconnect it, or have Vesk
 * create one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * "continue_request" and "register_message" are in the user's voice, addressed to Vesk, so they
 * keep the first person. "register_accessibility" begins with the exact words of "register_short"
 * and then adds the provider; change both together. "registration_failed" means the request didn't
 * arrive and can be repeated, while "registration_refused" means no account could be made and
 * points to the user's own.
 */
export const cardsConnections: TranslationOf<typeof english, "es-419"> = {
  "chat.tool.connect": "Conectar",
  "chat.tool.connection.connected": "Ya hay conexión con {provider}",
  "chat.tool.connection.continue": "Continuar",
  "chat.tool.connection.continue_request": "Ya conecté {account}. Continúa, por favor.",
  "chat.tool.connection.disconnected": "Sin conexión con {provider}",
  "chat.tool.connection.reconnect_accessibility": "Volver a conectar {provider}",
  "chat.tool.connection.reconnect_required": "Vuelve a conectar {account}",
  "chat.tool.connection.register_accessibility": "Crear una para mí: una cuenta de {provider}",
  "chat.tool.connection.register_message": "Por favor, crea una cuenta de {provider} para mí.",
  "chat.tool.connection.register_short": "Crear una para mí",
  "chat.tool.connection.registration_connected": "Tu cuenta está lista",
  "chat.tool.connection.registration_failed": "Tu solicitud no llegó. Vuelve a intentarlo.",
  "chat.tool.connection.registration_pending": "Pidiendo una cuenta…",
  "chat.tool.connection.registration_refused": "Vesk no pudo crear una cuenta. Puedes conectar la tuya.",
  "chat.tool.connection.registration_requested": "Vesk está creando una cuenta para ti",
  "chat.tool.connection.update_access": "Actualizar el acceso",
};
