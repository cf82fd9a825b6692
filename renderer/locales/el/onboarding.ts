/*
 * Supplies the Greek wording for setting up a new account: name, photo, notifications, passkey,
 * imported passwords, connected sources and what another assistant already knows. Failure texts
 * are kept apart by step, so a user learns whether a connection, a save or a copy went wrong. The
 * mailbox texts also tell a failed connection from one that succeeded while the account is not
 * ready yet. Counted texts have zero, one and other forms, and the zero form sometimes carries a
 * meaning of its own.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * passwords.saved with 0 says the passwords are already in the vault, while partly_saved with 0
 * reports "0 κωδικοί" and asks for another try, so the two zero forms are not interchangeable.
 * With 1 the verb and noun are singular, as in "Αποθηκεύτηκε 1 κωδικός πρόσβασης". {sheet} stands
 * after "το" or "του", so its value should read as a neuter name. The CSV type and 10 MB limit are
 * typed into passwords.invalid. Most connection descriptions start with a verb whose unspoken
 * subject is the assistant.
 */
export const onboarding: TranslationOf<typeof english, "el"> = {
  "assistant_import.action.continue": "Συνέχεια",
  "assistant_import.action.copy_again": "Αντιγραφή ξανά",
  "assistant_import.action.copy_prompt": "Αντιγραφή προτροπής",
  "assistant_import.confirmation.description":
    "Επικόλλησε την προτροπή στον βοηθό σου. Όσα ξέρει για σένα έρχονται μετά στο Vesk από μόνα τους.",
  "assistant_import.confirmation.title": "Αντιγράφηκε",
  "assistant_import.copied": "Αντιγράφηκε",
  "assistant_import.description":
    "Αντίγραψε μια προτροπή για τον βοηθό που χρησιμοποιούσες ως τώρα και το Vesk θα ξεκινήσει με όσα ξέρει εκείνος για σένα.",
  "assistant_import.error.unavailable": "Δεν ήταν δυνατή η αντιγραφή της προτροπής. Δοκίμασε ξανά.",
  "assistant_import.status.expired": "Αυτή η προτροπή έληξε. Αντίγραψε καινούργια.",
  "assistant_import.status.received": "Το Vesk σε γνώρισε",
  "assistant_import.title": "Φέρε όσα ξέρει ο βοηθός σου",
  "connectors.status.connected": "Συνδεδεμένο",
  "finance.accounts.error.pending": "Η σύνδεση συνεχίζεται. Θα εμφανιστεί σύντομα εδώ.",
  "gmail.accounts.main_thread_unavailable": "Το Vesk δεν είναι ακόμη έτοιμο. Δοκίμασε ξανά σε λίγο.",
  "gmail.connect.error": "Δεν ήταν δυνατή η σύνδεση του Gmail. Έλεγξε τη σύνδεσή σου και δοκίμασε ξανά.",
  "gmail.onboarding.action.connect_gmail": "Σύνδεση του Gmail",
  "gmail.onboarding.action.connect_icloud": "Σύνδεση του iCloud Mail",
  "gmail.onboarding.action.connect_outlook": "Σύνδεση του Outlook",
  "gmail.onboarding.assistant_description":
    "Το Vesk βρίσκει εκεί ό,τι χρειάζεσαι, παρακολουθεί τα σχέδιά σου και ετοιμάζει πρόχειρες απαντήσεις.",
  "gmail.onboarding.assistant_title": "Άσε το Vesk να σε βοηθά με τα email σου",
  "gmail.onboarding.permissions":
    "Το Vesk δεν έχει ακόμη άδεια να αναζητά στα email σου. Σύνδεσε ξανά το Gmail και δώσε την άδεια.",
  "gmail.onboarding.refresh_error":
    "Το Gmail συνδέθηκε, αλλά ο λογαριασμός σου δεν είναι ακόμη έτοιμος. Δοκίμασε ξανά.",
  "mail.connect.error":
    "Δεν ήταν δυνατή η σύνδεση του γραμματοκιβωτίου σου. Έλεγξε τη σύνδεσή σου και δοκίμασε ξανά.",
  "mail.onboarding.refresh_error":
    "Το γραμματοκιβώτιό σου συνδέθηκε, αλλά ο λογαριασμός σου δεν είναι ακόμη έτοιμος. Δοκίμασε ξανά.",
  "onboarding.avatar.description": "Για να ξέρουν οι άλλοι ότι είσαι εσύ.",
  "onboarding.avatar.error.save":
    "Η φωτογραφία σου δεν αποθηκεύτηκε. Έλεγξε τη σύνδεσή σου και δοκίμασε ξανά.",
  "onboarding.avatar.title": "Πρόσθεσε μια φωτογραφία",
  "onboarding.connections.calendar": "Βλέπει πότε έχεις ελεύθερο χρόνο και προσθέτει συμβάντα",
  "onboarding.connections.connect_failed": "Δεν ήταν δυνατή η σύνδεση. Δοκίμασε ξανά.",
  "onboarding.connections.contacts": "Το Vesk παίρνει ένα αντίγραφο των επαφών σου και ξέρει ποιον εννοείς",
  "onboarding.connections.description":
    "Όσο περισσότερα βλέπει το Vesk, τόσο περισσότερα μπορεί να κάνει. Μπορείς να το αλλάξεις όποτε θέλεις.",
  "onboarding.connections.files": "Βρίσκει και διαβάζει τα έγγραφά σου",
  "onboarding.connections.messages":
    "Βλέπει σε ποιους γράφεις, βρίσκει όσα ειπώθηκαν και στέλνει μηνύματα για σένα",
  "onboarding.connections.more": { zero: "Περισσότερα", one: "{count} ακόμη", other: "{count} ακόμη" },
  "onboarding.connections.notes": "Βρίσκει και προσθέτει σημειώσεις",
  "onboarding.connections.reminders": "Διαβάζει τις λίστες σου και τις κρατά ενημερωμένες",
  "onboarding.connections.screen": "Βλέπει ό,τι βλέπεις και βοηθά με αυτό",
  "onboarding.connections.skip": "Παράλειψη",
  "onboarding.connections.title": "Τι μπορεί να χρησιμοποιεί το Vesk;",
  "onboarding.error.complete": "Αυτό δεν πέτυχε. Δοκίμασε ξανά.",
  "onboarding.error.load":
    "Δεν ήταν δυνατό το άνοιγμα του λογαριασμού σου. Έλεγξε τη σύνδεσή σου και δοκίμασε ξανά.",
  "onboarding.name.error.save": "Το όνομά σου δεν αποθηκεύτηκε. Έλεγξε τη σύνδεσή σου και δοκίμασε ξανά.",
  "onboarding.name.placeholder": "Το όνομά σου",
  "onboarding.name.title": "Πώς να σε φωνάζουμε;",
  "onboarding.next": "Επόμενο",
  "onboarding.notifications.description":
    "Το Vesk σε ειδοποιεί όταν σου γράφει κάποιος και όταν έχει ολοκληρώσει κάτι για σένα.",
  "onboarding.notifications.title": "Μη χάνεις τίποτα",
  "onboarding.notifications.turn_on": "Ενεργοποίηση ειδοποιήσεων",
  "onboarding.passkey.add_failed": "Δεν ήταν δυνατή η ρύθμιση του {sheet}. Δοκίμασε ξανά.",
  "onboarding.passkey.added": "Το {sheet} ρυθμίστηκε",
  "onboarding.passkey.enable": "Ρύθμιση του {sheet}",
  "onboarding.passkey.title": "Σύνδεση χωρίς κωδικό",
  "onboarding.passkey.use_sheet": "Με το {sheet}, μόνο εσύ μπαίνεις στον λογαριασμό σου.",
  "onboarding.passwords.failed": "Οι κωδικοί πρόσβασής σου δεν αποθηκεύτηκαν. Δοκίμασε ξανά.",
  "onboarding.passwords.from_chrome": "Φυλάει τα στοιχεία σύνδεσής σου από το Chrome στο Θησαυροφυλάκιο",
  "onboarding.passwords.from_export":
    "Φυλάει στο Θησαυροφυλάκιο τα στοιχεία σύνδεσης που εξήγαγες από ένα πρόγραμμα περιήγησης",
  "onboarding.passwords.imported": "Έγινε εισαγωγή",
  "onboarding.passwords.invalid":
    "Αυτό δεν είναι αρχείο κωδικών πρόσβασης. Επίλεξε ένα αρχείο CSV έως 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "Αποθηκεύτηκαν {count} κωδικοί πρόσβασης. Δοκίμασε ξανά για τους υπόλοιπους.",
    one: "Αποθηκεύτηκε {count} κωδικός πρόσβασης. Δοκίμασε ξανά για τους υπόλοιπους.",
    other: "Αποθηκεύτηκαν {count} κωδικοί πρόσβασης. Δοκίμασε ξανά για τους υπόλοιπους.",
  },
  "onboarding.passwords.saved": {
    zero: "Ήδη στο Θησαυροφυλάκιό σου",
    one: "Αποθηκεύτηκε {count} κωδικός πρόσβασης στο Θησαυροφυλάκιό σου",
    other: "Αποθηκεύτηκαν {count} κωδικοί πρόσβασης στο Θησαυροφυλάκιό σου",
  },
  "onboarding.progress": "Πρόοδος",
};
