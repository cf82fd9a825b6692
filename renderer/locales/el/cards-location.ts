/*
 * Supplies the Greek wording shown when contacts or location are shared from a chat, or when
 * sharing is blocked or fails.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts send the user to the system settings, since retrying cannot help until
 * permission is granted, while the error texts suggest another try. location.error.unavailable
 * names the Mac, so it fits that platform alone.
 */
export const cardsLocation: TranslationOf<typeof english, "el"> = {
  "chat.tool.contacts.blocked":
    "Στις Ρυθμίσεις συστήματος, επίτρεψε στο Vesk να χρησιμοποιεί τις επαφές σου.",
  "chat.tool.contacts.shared": "Οι επαφές είναι σε κοινή χρήση",
  "chat.tool.location.blocked":
    "Στις Ρυθμίσεις συστήματος, επίτρεψε στο Vesk να χρησιμοποιεί την τοποθεσία σου.",
  "chat.tool.location.shared": "Η τοποθεσία είναι σε κοινή χρήση",
  "contacts.error.title": "Δεν ήταν δυνατή η κοινή χρήση των επαφών σου. Δοκίμασε ξανά.",
  "location.error.unavailable": "Αυτό το Mac δεν γνωρίζει πού βρίσκεται αυτή τη στιγμή. Δοκίμασε ξανά.",
};
