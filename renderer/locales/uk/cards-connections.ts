/*
 * Provides the Ukrainian text for linking an outside account from a chat, reconnecting it, or
 * asking the assistant to create one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * The accessibility label for registering begins with the same words as the visible short label,
 * so speech control can match what is on screen; change the two together. Registration_failed
 * means the request did not arrive and may be repeated, whereas registration_refused means
 * creation did not succeed and points to linking an own account.
 */
export const cardsConnections: TranslationOf<typeof english, "uk"> = {
  "chat.tool.connect": "Підключити",
  "chat.tool.connection.connected": "{provider} підключено",
  "chat.tool.connection.continue": "Продовжити",
  "chat.tool.connection.continue_request": "{account} підключено. Продовжуй, будь ласка.",
  "chat.tool.connection.disconnected": "{provider} відключено",
  "chat.tool.connection.reconnect_accessibility": "Підключити {provider} знову",
  "chat.tool.connection.reconnect_required": "Підключи {account} знову",
  "chat.tool.connection.register_accessibility": "Створити для мене: обліковий запис {provider}",
  "chat.tool.connection.register_message": "Створи мені, будь ласка, обліковий запис {provider}.",
  "chat.tool.connection.register_short": "Створити для мене",
  "chat.tool.connection.registration_connected": "Твій обліковий запис готовий",
  "chat.tool.connection.registration_failed": "Твій запит не дійшов. Спробуй ще раз.",
  "chat.tool.connection.registration_pending": "Просимо створити обліковий запис…",
  "chat.tool.connection.registration_refused":
    "Vesk не вдалося створити обліковий запис. Можна підключити власний.",
  "chat.tool.connection.registration_requested": "Vesk створює для тебе обліковий запис",
  "chat.tool.connection.update_access": "Оновити доступ",
};
