/*
 * Polish texts for cards that connect or reconnect a service account, or ask the assistant to
 * register a new one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * `continue_request` and `register_message` are phrased as the user speaking to the assistant, so
 * they must read as requests, not labels. The accessibility variants add {provider} to the short
 * button texts, which say too little when heard without the card. The registration states run from
 * pending to requested, then to connected or refused; `registration_failed` means the request
 * itself never arrived.
 */
export const cardsConnections: TranslationOf<typeof english, "pl"> = {
  "chat.tool.connect": "Połącz",
  "chat.tool.connection.connected": "Połączono: {provider}",
  "chat.tool.connection.continue": "Dalej",
  "chat.tool.connection.continue_request": "Konto {account} jest już połączone. Możesz działać dalej.",
  "chat.tool.connection.disconnected": "Odłączono: {provider}",
  "chat.tool.connection.reconnect_accessibility": "Połącz ponownie: {provider}",
  "chat.tool.connection.reconnect_required": "Połącz ponownie: {account}",
  "chat.tool.connection.register_accessibility": "Załóż je dla mnie: konto {provider}",
  "chat.tool.connection.register_message": "Załóż dla mnie konto {provider}.",
  "chat.tool.connection.register_short": "Załóż je dla mnie",
  "chat.tool.connection.registration_connected": "Twoje konto jest gotowe",
  "chat.tool.connection.registration_failed": "Twoja prośba nie dotarła. Spróbuj ponownie.",
  "chat.tool.connection.registration_pending": "Wysyłanie prośby o konto…",
  "chat.tool.connection.registration_refused": "Vesk nie mógł założyć konta. Możesz połączyć własne.",
  "chat.tool.connection.registration_requested": "Vesk zakłada dla Ciebie konto",
  "chat.tool.connection.update_access": "Zaktualizuj dostęp",
};
