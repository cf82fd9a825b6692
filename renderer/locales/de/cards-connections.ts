/*
 * Supplies the German texts for connecting an account from within a chat, including the route
 * where Vesk creates one for the user. That route has its own texts for a pending, accepted,
 * refused, failed and completed request.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * register_accessibility begins with the exact words of register_short, so voice control users can
 * speak the label they see; change both together. register_message and continue_request are spoken
 * by the user to Vesk, hence "für mich" and "Ich habe". registration_failed means the request did
 * not arrive, while registration_refused means no account could be created.
 */
export const cardsConnections: TranslationOf<typeof english, "de"> = {
  "chat.tool.connect": "Verbinden",
  "chat.tool.connection.connected": "{provider} verbunden",
  "chat.tool.connection.continue": "Weiter",
  "chat.tool.connection.continue_request": "Ich habe {account} verbunden. Mach bitte weiter.",
  "chat.tool.connection.disconnected": "{provider} ist getrennt",
  "chat.tool.connection.reconnect_accessibility": "{provider} neu verbinden",
  "chat.tool.connection.reconnect_required": "{account} noch einmal verbinden",
  "chat.tool.connection.register_accessibility": "Erstell eins für mich: ein Konto bei {provider}",
  "chat.tool.connection.register_message": "Erstell bitte ein Konto bei {provider} für mich.",
  "chat.tool.connection.register_short": "Erstell eins für mich",
  "chat.tool.connection.registration_connected": "Dein Konto ist bereit",
  "chat.tool.connection.registration_failed":
    "Deine Anfrage ist nicht durchgekommen. Versuch es noch einmal.",
  "chat.tool.connection.registration_pending": "Ein Konto wird angefragt …",
  "chat.tool.connection.registration_refused":
    "Vesk konnte kein Konto erstellen. Du kannst dein eigenes verbinden.",
  "chat.tool.connection.registration_requested": "Vesk erstellt ein Konto für dich",
  "chat.tool.connection.update_access": "Zugriff aktualisieren",
};
