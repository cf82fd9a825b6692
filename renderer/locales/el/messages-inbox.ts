/*
 * Supplies the Greek wording for showing and writing conversations from the Messages app inside
 * the chat list. Its texts separate missing system permission, a feature switched off in settings,
 * and failures in loading or sending.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * not_sent says the message did not go out and invites a retry, while unknown says it may have
 * gone, so resending asks the user to clear the field and type it again; swapping them could lead
 * to duplicates. The 4.000 character limit is typed into too_long. recipient_hint asks for one
 * person, and a country code for foreign numbers.
 */
export const messagesInbox: TranslationOf<typeof english, "el"> = {
  "messages_inbox.automation":
    "Το Vesk δεν έχει άδεια να στέλνει με τα Μηνύματα. Μπορείς να το αλλάξεις στις Ρυθμίσεις συστήματος.",
  "messages_inbox.connect": "Σύνδεσε τα Μηνύματα στις ρυθμίσεις για να δεις αυτές τις συνομιλίες.",
  "messages_inbox.conversation": "Συνομιλία από τα Μηνύματα",
  "messages_inbox.draft_unavailable":
    "Όσα είχες γράψει εδώ δεν ανοίγουν, οπότε δεν μπορείς να γράψεις σε αυτή τη συνομιλία.",
  "messages_inbox.enable":
    "Τα εισερχόμενα από τα Μηνύματα είναι απενεργοποιημένα. Μπορείς να τα ενεργοποιήσεις στις ρυθμίσεις.",
  "messages_inbox.experiments": "Πειράματα",
  "messages_inbox.flag.description": "Τα μηνύματά σου εμφανίζονται ανάμεσα στις συνομιλίες σου.",
  "messages_inbox.flag.title": "Εισερχόμενα από τα Μηνύματα",
  "messages_inbox.more_chats": "Περισσότερα από τα Μηνύματα",
  "messages_inbox.new_chat": "Νέο SMS",
  "messages_inbox.not_sent": "Η εφαρμογή «Μηνύματα» δεν το έστειλε. Δοκίμασε ξανά.",
  "messages_inbox.recipient": "Αριθμός τηλεφώνου ή email",
  "messages_inbox.recipient_hint":
    "Ενός ατόμου. Ένας αριθμός από το εξωτερικό χρειάζεται τον κωδικό χώρας του.",
  "messages_inbox.refresh_failed":
    "Δεν ήταν δυνατή η φόρτωση των τελευταίων μηνυμάτων από την εφαρμογή «Μηνύματα».",
  "messages_inbox.title": "Μηνύματα",
  "messages_inbox.too_long": "Αυτό είναι πολύ μεγάλο. Γράψε έως 4.000 χαρακτήρες.",
  "messages_inbox.unknown":
    "Αυτό ίσως έχει ήδη σταλεί. Για να το στείλεις ξανά, άδειασε το πεδίο και γράψε το από την αρχή.",
  "sharing.next": "Επόμενο",
};
