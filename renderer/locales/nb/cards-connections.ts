/*
 * Carries the Bokmål text for connecting an account, reconnecting it, or asking Vesk to register a
 * new one. Some strings are labels and statuses, while others are written as messages from the
 * user to Vesk.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * continue_request and register_message speak as "jeg" and "meg", so keep them in the first
 * person. The register_accessibility text opens with the exact words of register_short, which
 * keeps the spoken name in line with the shorter label; edit the two together.
 */
export const cardsConnections: TranslationOf<typeof english, "nb"> = {
  "chat.tool.connect": "Koble til",
  "chat.tool.connection.connected": "{provider} er tilkoblet",
  "chat.tool.connection.continue": "Fortsett",
  "chat.tool.connection.continue_request": "Jeg har koblet til {account}. Du kan fortsette.",
  "chat.tool.connection.disconnected": "{provider} er koblet fra",
  "chat.tool.connection.reconnect_accessibility": "Koble til {provider} på nytt",
  "chat.tool.connection.reconnect_required": "Koble til {account} på nytt",
  "chat.tool.connection.register_accessibility": "Opprett en for meg: en konto hos {provider}",
  "chat.tool.connection.register_message": "Kan du opprette en konto hos {provider} for meg?",
  "chat.tool.connection.register_short": "Opprett en for meg",
  "chat.tool.connection.registration_connected": "Kontoen din er klar",
  "chat.tool.connection.registration_failed": "Forespørselen din kom ikke frem. Prøv igjen.",
  "chat.tool.connection.registration_pending": "Ber om en konto …",
  "chat.tool.connection.registration_refused": "Kunne ikke opprette en konto. Du kan koble til din egen.",
  "chat.tool.connection.registration_requested": "Vesk oppretter en konto for deg",
  "chat.tool.connection.update_access": "Oppdater tilgangen",
};
