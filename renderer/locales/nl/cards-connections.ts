/*
 * Carries the Dutch text for linking an account and for asking Vesk to create one. The
 * registration entries cover the request being made, Vesk working on it, success, refusal and a
 * request that did not arrive.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * continue_request and register_message are sentences in the user's own voice, addressed to Vesk,
 * so they use "ik" and "mij" where the status texts use "je". A refused registration points to
 * linking an account of one's own, while a failed one asks for another try; swapping them would
 * send the user down the wrong path.
 */
export const cardsConnections: TranslationOf<typeof english, "nl"> = {
  "chat.tool.connect": "Koppelen",
  "chat.tool.connection.connected": "{provider} gekoppeld",
  "chat.tool.connection.continue": "Doorgaan",
  "chat.tool.connection.continue_request": "Ik heb {account} gekoppeld. Ga maar verder.",
  "chat.tool.connection.disconnected": "{provider} is ontkoppeld",
  "chat.tool.connection.reconnect_accessibility": "{provider} opnieuw koppelen",
  "chat.tool.connection.reconnect_required": "Koppel {account} opnieuw",
  "chat.tool.connection.register_accessibility": "Voor mij aanmaken: een account bij {provider}",
  "chat.tool.connection.register_message": "Maak voor mij een account aan bij {provider}.",
  "chat.tool.connection.register_short": "Voor mij aanmaken",
  "chat.tool.connection.registration_connected": "Je account is klaar",
  "chat.tool.connection.registration_failed": "Je verzoek is niet aangekomen. Probeer het opnieuw.",
  "chat.tool.connection.registration_pending": "Account wordt aangevraagd…",
  "chat.tool.connection.registration_refused":
    "Vesk kon geen account aanmaken. Je kunt je eigen account koppelen.",
  "chat.tool.connection.registration_requested": "Vesk maakt een account voor je aan",
  "chat.tool.connection.update_access": "Toegang bijwerken",
};
