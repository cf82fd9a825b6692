/*
 * Supplies the Greek wording for choosing what Vesk may use in a conversation: connections,
 * memory, wallet and location, with the titles and explanations around those choices. It holds
 * data alone, with no logic, and names in braces mark where values go in. Its type comes from the
 * English access section, so the two files have to move together when a key is added, renamed or
 * dropped. The import of that section is type-only and leaves no trace at runtime.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * The short access labels are feminine ("Πλήρης", "Προσαρμοσμένη", "Ισορροπημένη") because they
 * describe πρόσβαση, while "Δημόσια" and "Όλα" are neuter plurals that go with στοιχεία; replacing
 * the noun means changing the endings. A ";" that closes a string is the Greek question mark, so
 * keep it. With enabled 3 and total 5, the count line reads "Ενεργά 3 από 5". The three forms of
 * "chat_access.others" are identical since ακόμη doesn't inflect. The wallet title that belongs
 * with the wallet texts here is kept in the cardsAccess section.
 */
export const access: TranslationOf<typeof english, "el"> = {
  "chat_access.others": { zero: "{count} ακόμη", one: "{count} ακόμη", other: "{count} ακόμη" },
  "chat_access.set_connections": "Επίλεξε τι μπορεί να χρησιμοποιεί το Vesk",
  "contacts.title": "Επαφές",
  "location.title": "Τοποθεσία",
  "photos.title": "Φωτογραφίες",
  "screen_time.title": "Χρόνος επί οθόνης",
  "thread_settings.access.chat_only": "Μόνο η συνομιλία",
  "thread_settings.access.connected": "Πλήρης",
  "thread_settings.access.connections.add_account": "Προσθήκη άλλου λογαριασμού",
  "thread_settings.access.connections.balanced_explanation":
    "Το Vesk χρησιμοποιεί την τοποθεσία σου και όσα θυμάται για σένα που δεν πειράζει να ειπωθούν.",
  "thread_settings.access.connections.connect_more": "Σύνδεση περισσότερων",
  "thread_settings.access.connections.count": "Ενεργά {enabled} από {total}",
  "thread_settings.access.connections.customized_explanation":
    "Το Vesk χρησιμοποιεί όσα έχεις επιτρέψει εδώ.",
  "thread_settings.access.connections.description":
    "Επίλεξε ποια στοιχεία σου χρησιμοποιεί το Vesk σε αυτή τη συνομιλία.",
  "thread_settings.access.connections.full_explanation":
    "Το Vesk χρησιμοποιεί την τοποθεσία σου, τις συνδέσεις σου και όλα όσα θυμάται για σένα.",
  "thread_settings.access.connections.group_question":
    "Ποια στοιχεία σου μπορεί να χρησιμοποιεί το Vesk στη συνομιλία «{name}»;",
  "thread_settings.access.connections.health_title": "Υγεία",
  "thread_settings.access.connections.memory_description": "Όσα θυμάται το Vesk για σένα.",
  "thread_settings.access.connections.memory_title": "Μνήμη",
  "thread_settings.access.connections.people_question":
    "Ποια στοιχεία σου μπορεί να χρησιμοποιεί το Vesk όταν μιλάς με: {names};",
  "thread_settings.access.connections.private_explanation":
    "Το Vesk χρησιμοποιεί μόνο όσα λέγονται σε αυτή τη συνομιλία.",
  "thread_settings.access.connections.title": "Ποια στοιχεία σου μπορεί να χρησιμοποιεί το Vesk εδώ;",
  "thread_settings.access.connections.wallet_boundary":
    "Οι κωδικοί πρόσβασης και οι αριθμοί καρτών δεν εμφανίζονται ποτέ στη συνομιλία.",
  "thread_settings.access.connections.wallet_description":
    "Επίλεξε τι μπορεί να χρησιμοποιεί το Vesk σε αυτή τη συνομιλία.",
  "thread_settings.access.connections.wallet_none": "Τίποτα",
  "thread_settings.access.custom": "Προσαρμοσμένη",
  "thread_settings.access.customized": "Προσαρμοσμένη",
  "thread_settings.access.memory_chooser.existing_access": "Όπως πριν",
  "thread_settings.access.memory_chooser.off_description": "Το Vesk δεν χρησιμοποιεί τίποτα από όσα θυμάται.",
  "thread_settings.access.memory_chooser.off_title": "Ανενεργή",
  "thread_settings.access.memory_chooser.private_description": "Τα πάντα, και τα ιδιωτικά.",
  "thread_settings.access.memory_chooser.private_short_title": "Όλα",
  "thread_settings.access.memory_chooser.private_title": "Όλα τα προσωπικά στοιχεία",
  "thread_settings.access.memory_chooser.public_description": "Όσα δεν πειράζει να ξέρει ο καθένας.",
  "thread_settings.access.memory_chooser.public_short_title": "Δημόσια",
  "thread_settings.access.memory_chooser.public_title": "Δημόσια στοιχεία",
  "thread_settings.access.memory_chooser.warning_description":
    "Όλοι εδώ μπορούν να διαβάσουν τις απαντήσεις του Vesk.",
  "thread_settings.access.personalized": "Ισορροπημένη",
  "thread_settings.access.title": "Τι μπορεί να χρησιμοποιεί το Vesk",
};
