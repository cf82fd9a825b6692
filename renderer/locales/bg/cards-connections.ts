/*
 * Contains the Bulgarian wording for linking an outside account, restoring a lost link, and asking
 * the assistant to register a new account for the user.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * Two voices are mixed here. Status texts speak to the user in the polite plural, as in "Акаунтът
 * ви е готов", while continue_request and the register texts are the user's words to the assistant
 * and use the familiar singular, "продължи" and "създай". Keep that split when rewording, or it
 * becomes unclear who is speaking.
 */
export const cardsConnections: TranslationOf<typeof english, "bg"> = {
  "chat.tool.connect": "Свързване",
  "chat.tool.connection.connected": "Свързано: {provider}",
  "chat.tool.connection.continue": "Продължаване",
  "chat.tool.connection.continue_request": "Свързах {account}. Моля, продължи.",
  "chat.tool.connection.disconnected": "{provider} вече няма връзка с Vesk",
  "chat.tool.connection.reconnect_accessibility": "Свързване на {provider} отново",
  "chat.tool.connection.reconnect_required": "Свържете {account} отново",
  "chat.tool.connection.register_accessibility": "Създай ми акаунт: {provider}",
  "chat.tool.connection.register_message": "Моля, създай ми акаунт в тази услуга: {provider}.",
  "chat.tool.connection.register_short": "Създай ми акаунт",
  "chat.tool.connection.registration_connected": "Акаунтът ви е готов",
  "chat.tool.connection.registration_failed": "Заявката ви не беше получена. Опитайте отново.",
  "chat.tool.connection.registration_pending": "Иска се акаунт…",
  "chat.tool.connection.registration_refused": "Vesk не успя да създаде акаунт. Можете да свържете свой.",
  "chat.tool.connection.registration_requested": "Vesk създава акаунт за вас",
  "chat.tool.connection.update_access": "Промяна на достъпа",
};
