/*
 * Covers, in Italian, linking an account with a provider, relinking it, and having the assistant
 * create one on the user's behalf.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * continue_request and register_message speak as the user addressing the assistant, so keep them
 * in the first person. Failed and refused registrations differ: the first means the request never
 * arrived and can be retried, the second that no account could be created, so it offers linking
 * one's own. The accessibility variants add {provider} because the short labels do not name it.
 */
export const cardsConnections: TranslationOf<typeof english, "it"> = {
  "chat.tool.connect": "Collega",
  "chat.tool.connection.connected": "{provider} collegato",
  "chat.tool.connection.continue": "Continua",
  "chat.tool.connection.continue_request": "Ho collegato {account}. Continua pure.",
  "chat.tool.connection.disconnected": "{provider} è scollegato",
  "chat.tool.connection.reconnect_accessibility": "Ricollega {provider}",
  "chat.tool.connection.reconnect_required": "Collega di nuovo {account}",
  "chat.tool.connection.register_accessibility": "Creane uno per me: un account {provider}",
  "chat.tool.connection.register_message": "Crea un account {provider} per me, per favore.",
  "chat.tool.connection.register_short": "Creane uno per me",
  "chat.tool.connection.registration_connected": "Il tuo account è pronto",
  "chat.tool.connection.registration_failed": "La tua richiesta non è arrivata. Riprova.",
  "chat.tool.connection.registration_pending": "Richiesta di un account…",
  "chat.tool.connection.registration_refused":
    "Vesk non è riuscito a creare un account. Puoi collegare il tuo.",
  "chat.tool.connection.registration_requested": "Vesk sta creando un account per te",
  "chat.tool.connection.update_access": "Aggiorna accesso",
};
