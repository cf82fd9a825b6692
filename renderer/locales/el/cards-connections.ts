/*
 * Supplies the Greek wording for connecting an account from a chat, from the first connect button
 * through reconnecting to having a new account registered. The English table is imported as a
 * type, so it shapes this object at compile time and adds no runtime import.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * Names mostly follow a colon, as in "Συνδέθηκε: Gmail" for provider Gmail, so they need no Greek
 * article or case ending. continue_request and register_message are phrased as the user speaking
 * to the assistant, so keep them in the first person.
 */
export const cardsConnections: TranslationOf<typeof english, "el"> = {
  "chat.tool.connect": "Σύνδεση",
  "chat.tool.connection.connected": "Συνδέθηκε: {provider}",
  "chat.tool.connection.continue": "Συνέχεια",
  "chat.tool.connection.continue_request": "Έκανα τη σύνδεση: {account}. Συνέχισε, σε παρακαλώ.",
  "chat.tool.connection.disconnected": "Αποσυνδέθηκε: {provider}",
  "chat.tool.connection.reconnect_accessibility": "Επανασύνδεση: {provider}",
  "chat.tool.connection.reconnect_required": "Σύνδεσε ξανά: {account}",
  "chat.tool.connection.register_accessibility": "Φτιάξε μου έναν: λογαριασμό {provider}",
  "chat.tool.connection.register_message": "Φτιάξε μου, σε παρακαλώ, έναν λογαριασμό {provider}.",
  "chat.tool.connection.register_short": "Φτιάξε μου έναν",
  "chat.tool.connection.registration_connected": "Ο λογαριασμός σου είναι έτοιμος",
  "chat.tool.connection.registration_failed": "Το αίτημά σου δεν έφτασε. Δοκίμασε ξανά.",
  "chat.tool.connection.registration_pending": "Αίτημα για λογαριασμό…",
  "chat.tool.connection.registration_refused":
    "Το Vesk δεν μπόρεσε να δημιουργήσει λογαριασμό. Μπορείς να συνδέσεις τον δικό σου.",
  "chat.tool.connection.registration_requested": "Το Vesk δημιουργεί έναν λογαριασμό για σένα",
  "chat.tool.connection.update_access": "Ενημέρωση πρόσβασης",
};
