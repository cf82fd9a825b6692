/*
 * Supplies the `es` text for cards that connect an account, reconnect it, or ask for a new one to
 * be created.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * `continue_request` and `register_message` speak in the person's voice to the assistant, unlike
 * the status lines, which speak to the person. `register_accessibility` opens with the exact words
 * of `register_short`, so the two should change together to keep the spoken and visible labels
 * aligned.
 */
export const cardsConnections: TranslationOf<typeof english, "es"> = {
  "chat.tool.connect": "Conectar",
  "chat.tool.connection.connected": "Ya hay conexión con {provider}",
  "chat.tool.connection.continue": "Continuar",
  "chat.tool.connection.continue_request": "He conectado {account}. Sigue, por favor.",
  "chat.tool.connection.disconnected": "Ya no hay conexión con {provider}",
  "chat.tool.connection.reconnect_accessibility": "Volver a conectar {provider}",
  "chat.tool.connection.reconnect_required": "Vuelve a conectar {account}",
  "chat.tool.connection.register_accessibility": "Crear una por mí: una cuenta de {provider}",
  "chat.tool.connection.register_message": "Crea una cuenta de {provider} para mí, por favor.",
  "chat.tool.connection.register_short": "Crear una por mí",
  "chat.tool.connection.registration_connected": "Tu cuenta está lista",
  "chat.tool.connection.registration_failed": "Tu solicitud no ha llegado. Inténtalo de nuevo.",
  "chat.tool.connection.registration_pending": "Pidiendo una cuenta…",
  "chat.tool.connection.registration_refused": "Vesk no ha podido crear una cuenta. Puedes conectar la tuya.",
  "chat.tool.connection.registration_requested": "Vesk está creando una cuenta para ti",
  "chat.tool.connection.update_access": "Actualizar acceso",
};
