/*
 * Supplies the German texts for the quick message window, where a chat is searched and picked as
 * the destination before something is sent.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * destination_named wraps the chat name in the middle, "An Familie senden", so it cannot be
 * assembled from destination plus a name. The keys slot receives the shortcut to show.
 */
export const capture: TranslationOf<typeof english, "de"> = {
  "capture.archived": "Dieser Chat ist archiviert",
  "capture.destination": "Senden an",
  "capture.destination_named": "An {chat} senden",
  "capture.label": "Schnellnachricht",
  "capture.no_matches": "Keine Chats gefunden",
  "capture.open_vesk": "Vesk öffnen",
  "capture.placeholder": "Schreib etwas oder drücke {keys}, um einen Chat zu wählen",
  "capture.search": "Chats suchen",
  "capture.setup": "Richte Vesk fertig ein, dann kannst du ihm aus jeder App schreiben.",
};
