/*
 * Supplies the Danish texts for connecting an account from a chat, reconnecting it, or asking Vesk
 * to register a new one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * "register_accessibility" opens with the exact words of "register_short", so the longer label
 * still contains the visible one, which speech control relies on. Change both together. The
 * continue and register messages are in the person's own voice, addressed to Vesk, while the
 * refused text offers connecting one's own account as the way on.
 */
export const cardsConnections: TranslationOf<typeof english, "da"> = {
  "chat.tool.connect": "Forbind",
  "chat.tool.connection.connected": "{provider} er forbundet",
  "chat.tool.connection.continue": "Fortsæt",
  "chat.tool.connection.continue_request": "Jeg har forbundet {account}. Du kan godt fortsætte.",
  "chat.tool.connection.disconnected": "{provider} er frakoblet",
  "chat.tool.connection.reconnect_accessibility": "Forbind {provider} igen",
  "chat.tool.connection.reconnect_required": "Forbind {account} igen",
  "chat.tool.connection.register_accessibility": "Opret en til mig: en konto hos {provider}",
  "chat.tool.connection.register_message": "Vil du oprette en konto hos {provider} til mig?",
  "chat.tool.connection.register_short": "Opret en til mig",
  "chat.tool.connection.registration_connected": "Din konto er klar",
  "chat.tool.connection.registration_failed": "Din anmodning nåede ikke frem. Prøv igen.",
  "chat.tool.connection.registration_pending": "Beder om en konto…",
  "chat.tool.connection.registration_refused": "Vesk kunne ikke oprette en konto. Du kan forbinde din egen.",
  "chat.tool.connection.registration_requested": "Vesk er ved at oprette en konto til dig",
  "chat.tool.connection.update_access": "Opdater adgang",
};
