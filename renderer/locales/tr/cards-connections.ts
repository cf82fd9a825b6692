/*
 * Turkish wording for cards that connect, reconnect or create an account with a provider. Creating
 * one has its own texts for pending, requested, connected, refused and failed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * The continue and register messages are in the user's voice and address the assistant, so they
 * keep the polite "Lütfen". The accessible register label begins with the same words as the short
 * visible one, so what is read aloud matches what is seen; change both together.
 */
export const cardsConnections: TranslationOf<typeof english, "tr"> = {
  "chat.tool.connect": "Bağla",
  "chat.tool.connection.connected": "{provider} bağlandı",
  "chat.tool.connection.continue": "Devam et",
  "chat.tool.connection.continue_request": "Şunu bağladım: {account}. Lütfen devam et.",
  "chat.tool.connection.disconnected": "{provider} bağlantısı kesildi",
  "chat.tool.connection.reconnect_accessibility": "{provider} hesabını yeniden bağla",
  "chat.tool.connection.reconnect_required": "{account} hesabını yeniden bağla",
  "chat.tool.connection.register_accessibility": "Benim için oluştur: {provider} hesabı",
  "chat.tool.connection.register_message": "Lütfen benim için bir {provider} hesabı oluştur.",
  "chat.tool.connection.register_short": "Benim için oluştur",
  "chat.tool.connection.registration_connected": "Hesabın hazır",
  "chat.tool.connection.registration_failed": "İsteğin ulaşmadı. Tekrar dene.",
  "chat.tool.connection.registration_pending": "Hesap isteniyor…",
  "chat.tool.connection.registration_refused": "Vesk hesap oluşturamadı. Kendi hesabını bağlayabilirsin.",
  "chat.tool.connection.registration_requested": "Vesk senin için bir hesap oluşturuyor",
  "chat.tool.connection.update_access": "Erişimi güncelle",
};
