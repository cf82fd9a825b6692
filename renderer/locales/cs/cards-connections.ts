/*
 * Supplies the Czech text for linking, relinking and registering service accounts from a chat. It
 * is a flat table of constant strings typed against the English catalogue, and both imports are
 * type-only, so loading it pulls in no English text.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * Keep brace names such as {provider} unchanged, since they are filled by name. The nouns Služba
 * and Účet take the case ending and the participle's gender, so the inserted name stays
 * uninflected: “Služba Gmail je připojená”. Request texts use the informal imperative because the
 * user speaks them to the assistant.
 */
export const cardsConnections: TranslationOf<typeof english, "cs"> = {
  "chat.tool.connect": "Připojit",
  "chat.tool.connection.connected": "Služba {provider} je připojená",
  "chat.tool.connection.continue": "Pokračovat",
  "chat.tool.connection.continue_request": "Účet {account} je připojený. Pokračuj, prosím.",
  "chat.tool.connection.disconnected": "Služba {provider} je odpojená",
  "chat.tool.connection.reconnect_accessibility": "Znovu připojit službu {provider}",
  "chat.tool.connection.reconnect_required": "Připojte znovu účet {account}",
  "chat.tool.connection.register_accessibility": "Vytvořit za mě: účet {provider}",
  "chat.tool.connection.register_message": "Vytvoř mi prosím účet {provider}.",
  "chat.tool.connection.register_short": "Vytvořit za mě",
  "chat.tool.connection.registration_connected": "Váš účet je připravený",
  "chat.tool.connection.registration_failed": "Vaše žádost se neodeslala. Zkuste to znovu.",
  "chat.tool.connection.registration_pending": "Odesílání žádosti o účet…",
  "chat.tool.connection.registration_refused": "Vesku se nepodařilo účet vytvořit. Můžete připojit vlastní.",
  "chat.tool.connection.registration_requested": "Vesk pro vás vytváří účet",
  "chat.tool.connection.update_access": "Upravit přístup",
};
