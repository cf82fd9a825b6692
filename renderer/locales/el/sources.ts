/*
 * Holds the Greek text for what the app can read from the computer itself, such as contacts,
 * files, messages, notes, reminders, the screen and the location. Much of it explains which
 * permission a source still needs. The rest names the sources and words the actions for sharing,
 * stopping and disconnecting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * The blocked texts start with "Χρειάζεται" and no subject, so they make sense beside the name of
 * a source. The permission names in «» are what the user has to find in the system's settings, so
 * they should follow the system's Greek wording. The screen text also asks for a restart after the
 * permission is granted. location.status.off describes what sharing does and does not say that it
 * is off. In "Αποσύνδεση: {name}" the colon lets a source name of any gender stand unchanged.
 */
export const sources: TranslationOf<typeof english, "el"> = {
  "desktop_sources.contacts.blocked": "Χρειάζεται πρόσβαση στις επαφές σου",
  "desktop_sources.files.blocked": "Χρειάζεται πρόσβαση στα αρχεία σου",
  "desktop_sources.files.name": "Αρχεία",
  "desktop_sources.messages.blocked": "Χρειάζεται την άδεια «Πλήρης πρόσβαση στον δίσκο»",
  "desktop_sources.notes.blocked": "Χρειάζεται την άδεια «Αυτοματισμός» για τις Σημειώσεις",
  "desktop_sources.reminders.blocked": "Χρειάζεται πρόσβαση στις υπενθυμίσεις σου",
  "desktop_sources.screen.blocked": "Χρειάζεται την άδεια «Εγγραφή οθόνης». Μετά κάνε επανεκκίνηση του Vesk.",
  "desktop_sources.screen.name": "Οθόνη",
  "location.action.connect": "Κοινή χρήση της τοποθεσίας σου",
  "location.action.disconnect": "Διακοπή κοινής χρήσης της τοποθεσίας σου",
  "location.status.blocked": "Χρειάζεται τις Υπηρεσίες τοποθεσίας",
  "location.status.failed": "Δεν ήταν δυνατή η κοινή χρήση της τοποθεσίας σου",
  "location.status.off": "Λέει στο Vesk πού βρίσκεσαι",
  "location.status.sharing": "Σε κοινή χρήση από αυτό το Mac",
  "notes.title": "Σημειώσεις",
  "settings.sources.disconnect": "Αποσύνδεση: {name}",
  "settings.sources.more": "Περισσότερα για: {name}",
};
