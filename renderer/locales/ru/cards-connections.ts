import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

export const cardsConnections: TranslationOf<typeof english, "ru"> = {
  "chat.tool.connect": "Подключить",
  "chat.tool.connection.connected": "Подключено: {provider}",
  "chat.tool.connection.continue": "Продолжить",
  "chat.tool.connection.continue_request": "Аккаунт {account} подключён. Продолжай, пожалуйста.",
  "chat.tool.connection.disconnected": "Отключено: {provider}",
  "chat.tool.connection.reconnect_accessibility": "Подключить снова: {provider}",
  "chat.tool.connection.reconnect_required": "Подключи {account} снова",
  "chat.tool.connection.register_accessibility": "Создать для меня: аккаунт {provider}",
  "chat.tool.connection.register_message": "Создай для меня, пожалуйста, аккаунт {provider}.",
  "chat.tool.connection.register_short": "Создать для меня",
  "chat.tool.connection.registration_connected": "Твой аккаунт готов",
  "chat.tool.connection.registration_failed": "Запрос не дошёл. Попробуй ещё раз.",
  "chat.tool.connection.registration_pending": "Запрашиваем аккаунт…",
  "chat.tool.connection.registration_refused": "Vesk не смог создать аккаунт. Можно подключить свой.",
  "chat.tool.connection.registration_requested": "Vesk создаёт для тебя аккаунт",
  "chat.tool.connection.update_access": "Обновить доступ",
};
