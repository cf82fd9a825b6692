/*
 * Indonesian text for connecting, reconnecting and registering third-party accounts, including the
 * progress and outcome of asking the assistant to create one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * "continue_request" and "register_message" are written in the user's voice, addressed to the
 * assistant, so "aku" must stay. The accessibility variants name {provider}, which the short label
 * "Buatkan untukku" leaves out. {account} and {provider} are separate placeholders and can't be
 * swapped.
 */
export const cardsConnections: TranslationOf<typeof english, "id"> = {
  "chat.tool.connect": "Hubungkan",
  "chat.tool.connection.connected": "{provider} terhubung",
  "chat.tool.connection.continue": "Lanjutkan",
  "chat.tool.connection.continue_request": "Aku sudah menghubungkan {account}. Tolong lanjutkan.",
  "chat.tool.connection.disconnected": "{provider} terputus",
  "chat.tool.connection.reconnect_accessibility": "Hubungkan lagi {provider}",
  "chat.tool.connection.reconnect_required": "Hubungkan lagi {account}",
  "chat.tool.connection.register_accessibility": "Buatkan untukku: akun {provider}",
  "chat.tool.connection.register_message": "Tolong buatkan aku akun {provider}.",
  "chat.tool.connection.register_short": "Buatkan untukku",
  "chat.tool.connection.registration_connected": "Akunmu sudah siap",
  "chat.tool.connection.registration_failed": "Permintaanmu tidak sampai. Coba lagi.",
  "chat.tool.connection.registration_pending": "Meminta akun…",
  "chat.tool.connection.registration_refused":
    "Vesk tidak bisa membuat akun. Kamu bisa menghubungkan akunmu sendiri.",
  "chat.tool.connection.registration_requested": "Vesk sedang membuatkan akun untukmu",
  "chat.tool.connection.update_access": "Perbarui akses",
};
