/*
 * Holds the Malay text for connecting an outside account, reconnecting it, or asking the assistant
 * to create one. The registration strings cover a request being made, accepted, completed, refused
 * or lost on the way.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * continue_request and register_message speak as the person ("Saya", "untuk saya"), because they
 * read as messages to the assistant; the status lines do not. With provider Google,
 * register_message gives "Sila buatkan akaun Google untuk saya." registration_failed means the
 * request did not arrive and invites another try, while registration_refused offers connecting
 * one's own account instead.
 */
export const cardsConnections: TranslationOf<typeof english, "ms"> = {
  "chat.tool.connect": "Sambungkan",
  "chat.tool.connection.connected": "{provider} telah disambungkan",
  "chat.tool.connection.continue": "Teruskan",
  "chat.tool.connection.continue_request": "Saya telah menyambungkan {account}. Sila teruskan.",
  "chat.tool.connection.disconnected": "Sambungan {provider} telah diputuskan",
  "chat.tool.connection.reconnect_accessibility": "Sambungkan semula {provider}",
  "chat.tool.connection.reconnect_required": "Sambungkan {account} semula",
  "chat.tool.connection.register_accessibility": "Buatkan untuk saya: akaun {provider}",
  "chat.tool.connection.register_message": "Sila buatkan akaun {provider} untuk saya.",
  "chat.tool.connection.register_short": "Buatkan untuk saya",
  "chat.tool.connection.registration_connected": "Akaun anda sudah sedia",
  "chat.tool.connection.registration_failed": "Permintaan anda tidak sampai. Sila cuba lagi.",
  "chat.tool.connection.registration_pending": "Meminta akaun…",
  "chat.tool.connection.registration_refused":
    "Vesk tidak dapat membuat akaun. Anda boleh menyambungkan akaun anda sendiri.",
  "chat.tool.connection.registration_requested": "Vesk sedang membuat akaun untuk anda",
  "chat.tool.connection.update_access": "Kemas kini akses",
};
