import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

export const cardsConnections: TranslationOf<typeof english, "sv"> = {
  "chat.tool.connect": "Anslut",
  "chat.tool.connection.connected": "{provider} är anslutet",
  "chat.tool.connection.continue": "Fortsätt",
  "chat.tool.connection.continue_request": "Jag har anslutit {account}. Fortsätt, tack.",
  "chat.tool.connection.disconnected": "{provider} är inte längre anslutet",
  "chat.tool.connection.reconnect_accessibility": "Anslut {provider} igen",
  "chat.tool.connection.reconnect_required": "Anslut {account} igen",
  "chat.tool.connection.register_accessibility": "Skapa ett åt mig: ett konto hos {provider}",
  "chat.tool.connection.register_message": "Skapa ett konto hos {provider} åt mig, tack.",
  "chat.tool.connection.register_short": "Skapa ett åt mig",
  "chat.tool.connection.registration_connected": "Ditt konto är klart",
  "chat.tool.connection.registration_failed": "Din förfrågan kom inte fram. Försök igen.",
  "chat.tool.connection.registration_pending": "Ber om ett konto…",
  "chat.tool.connection.registration_refused": "Det gick inte att skapa ett konto. Du kan ansluta ditt eget.",
  "chat.tool.connection.registration_requested": "Vesk skapar ett konto åt dig",
  "chat.tool.connection.update_access": "Uppdatera åtkomst",
};
