/*
 * Supplies the Greek wording for getting into and out of an account: phone, email, Google, Apple
 * and passkey sign-in, their errors, the first welcome, the Gmail connection step and the warnings
 * shown on sign-out. Many texts are fragments that are joined into one sentence or placed side by
 * side, so their case and punctuation depend on their neighbours. The error texts separate causes
 * that call for different actions, such as an expired code, which needs a new one, and a wrong
 * code, which can be typed again. The sign-out texts tell the user what this device will lose
 * before it happens.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { auth as english } from "@/renderer/locales/en/auth";

/**
 * The legal line needs its parts in the accusative: terms "Όρους χρήσης" and privacy "Πολιτική
 * απορρήτου" give "αποδέχεσαι τους Όρους χρήσης και την Πολιτική απορρήτου", so the nominative
 * "Όροι" would be wrong there. For resending, {seconds} is a bare number because the text adds the
 * unit (30 gives "σε 30 δευτ."), while {time} must arrive already formatted. Both sent_to messages
 * state a six-digit code and must follow any change of length. In the sign-out counts the verb
 * changes too: 1 draft "θα διαγραφεί", 4 "θα διαγραφούν". The "\n" in the welcome text splits it
 * over two lines.
 */
export const auth: TranslationOf<typeof english, "el"> = {
  "account_security.code.label": "Κωδικός",
  "account_security.code.resend": "Αποστολή νέου κωδικού",
  "auth.error.account_deleting":
    "Αυτός ο λογαριασμός διαγράφεται. Θα μπορείς να κάνεις ξανά εγγραφή μόλις ολοκληρωθεί η διαγραφή.",
  "auth.error.attempts": "Πάρα πολλές προσπάθειες. Περίμενε λίγο και δοκίμασε ξανά.",
  "auth.error.code.expired": "Αυτός ο κωδικός έληξε. Ζήτησε καινούργιο.",
  "auth.error.code.incorrect": "Αυτός ο κωδικός δεν είναι σωστός. Έλεγξέ τον και δοκίμασε ξανά.",
  "auth.error.google.cancelled": "Η σύνδεση με Google ακυρώθηκε.",
  "auth.error.google.mismatch_retry":
    "Αυτός ο λογαριασμός Google δεν αντιστοιχεί σε αυτόν τον αριθμό. Δοκίμασε ξανά με εκείνον που χρησιμοποίησες παλιότερα.",
  "auth.error.google.not_linked":
    "Αυτός ο λογαριασμός Google δεν είναι συνδεδεμένος με τον λογαριασμό σου στο Vesk. Δοκίμασε άλλον.",
  "auth.error.google.rejected": "Δεν ήταν δυνατή η σύνδεσή σου μέσω Google. Δοκίμασε ξανά.",
  "auth.error.network_unavailable":
    "Το Vesk δεν μπορεί να συνδεθεί. Έλεγξε τη σύνδεσή σου και δοκίμασε ξανά.",
  "auth.error.phone.country_not_supported": "Το Vesk δεν μπορεί ακόμη να στείλει κωδικούς σε αυτή τη χώρα.",
  "auth.error.phone.in_use": "Αυτός ο αριθμός ανήκει σε άλλον λογαριασμό.",
  "auth.error.phone.invalid": "Αυτό δεν μοιάζει με αριθμό τηλεφώνου. Έλεγξέ το και δοκίμασε ξανά.",
  "auth.error.phone.invalid_for_code":
    "Αυτό δεν μοιάζει με αριθμό {code}. Έλεγξε τον κωδικό χώρας και τον αριθμό.",
  "auth.error.verification_unavailable":
    "Το Vesk δεν μπορεί να στείλει κωδικό σε αυτόν τον αριθμό αυτή τη στιγμή.",
  "auth.google.action.change_phone": "Χρήση άλλου αριθμού",
  "auth.google.sign_in.description":
    "Επιβεβαίωσε ότι είσαι εσύ με τον λογαριασμό Google που χρησιμοποιείς στο Vesk.",
  "auth.google.sign_in.title": "Καλώς ήρθες ξανά",
  "auth.mailbox.code.sent_to": "Στείλαμε έναν εξαψήφιο κωδικό στο {email}.",
  "auth.mailbox.code.title": "Δες τα email σου",
  "auth.mailbox.sign_in.description":
    "Για να επιβεβαιώσουμε ότι είσαι εσύ, θα στείλουμε έναν κωδικό στο email σου.",
  "auth.methods.conflict":
    "Αυτός ο τρόπος σύνδεσης δεν είναι διαθέσιμος για τον λογαριασμό σου. Δοκίμασε άλλον.",
  "auth.methods.continue_apple": "Συνέχεια με Apple",
  "auth.methods.continue_google": "Συνέχεια με Google",
  "auth.methods.continue_phone_number": "Συνέχεια με αριθμό τηλεφώνου",
  "auth.methods.legal": "Αν συνεχίσεις, αποδέχεσαι τους {terms} και την {privacy}.",
  "auth.methods.legal_privacy": "Πολιτική απορρήτου",
  "auth.methods.legal_terms": "Όρους χρήσης",
  "auth.passkey.action.use": "Χρήση κλειδιού πρόσβασης",
  "auth.passkey.sign_in.required":
    "Για τη σύνδεση σε αυτόν τον λογαριασμό χρειάζεται το κλειδί πρόσβασής του.",
  "auth.passkey.sign_in.use_email": "Χρήση email",
  "auth.passkey.sign_in.use_google": "Χρήση Google",
  "auth.phone.code.change_number": "Αλλαγή αριθμού",
  "auth.phone.code.continue": "Συνέχεια",
  "auth.phone.code.resend.countdown": "Δοκίμασε ξανά σε {seconds} δευτ.",
  "auth.phone.code.resend.countdown_time": "Δοκίμασε ξανά σε {time}",
  "auth.phone.code.resend.prefix": "Δεν ήρθε;",
  "auth.phone.code.resend.ready": "Αποστολή νέου κωδικού",
  "auth.phone.code.sent_to": "Στείλαμε έναν εξαψήφιο κωδικό στο {phone}.",
  "auth.phone.code.title": "Γράψε τον κωδικό σου",
  "auth.phone.fallback.or": "ή",
  "auth.phone.fallback.retry_countdown": "Δοκίμασε ξανά ({time})",
  "auth.phone.number.continue.phone": "Αποστολή κωδικού",
  "auth.phone.number.description": "Θα σου στείλουμε έναν κωδικό με SMS για να επιβεβαιώσουμε ότι είσαι εσύ.",
  "auth.phone.number.title": "Ποιος είναι ο αριθμός σου;",
  "auth.tester.sign_in": "Σύνδεση για δοκιμές",
  "gmail.onboarding.action.continue_with_google": "Συνέχεια με Google",
  "gmail.onboarding.description":
    "Σύνδεσε τον λογαριασμό σου Google, για να σε βοηθά το Vesk με τα email και τα σχέδιά σου.",
  "gmail.onboarding.title": "Φέρε μαζί και το Gmail σου",
  "onboarding.intro.reveal": "Ας ξεκινήσουμε",
  "onboarding.intro.welcome": "Καλώς ήρθες\nστο Vesk",
  "settings.platforms.vesk_text": "SMS στο Vesk",
  "settings.sign_out.confirmation": "Θέλεις να αποσυνδεθείς από το Vesk σε αυτή τη συσκευή;",
  "settings.sign_out_everywhere.confirm": "Αποσύνδεση παντού",
  "settings.sign_out_everywhere.message": "Θα αποσυνδεθείς από όλες τις συσκευές σου, μαζί και από αυτή.",
  "settings.sign_out_everywhere.title": "Αποσύνδεση παντού;",
  "sign_out.deletes_app_data":
    "Όσα κρατούν οι εφαρμογές των συνομιλιών σου μόνο σε αυτή τη συσκευή θα διαγραφούν.",
  "sign_out.deletes_drafts": {
    zero: "Θα διαγραφούν {count} πρόχειρα από αυτή τη συσκευή.",
    one: "{count} πρόχειρο σε αυτή τη συσκευή θα διαγραφεί.",
    other: "{count} πρόχειρα σε αυτή τη συσκευή θα διαγραφούν.",
  },
  "sign_out.deletes_messages": {
    zero: "Θα διαγραφούν {count} μη απεσταλμένα μηνύματα από αυτή τη συσκευή.",
    one: "{count} μη απεσταλμένο μήνυμα σε αυτή τη συσκευή θα διαγραφεί.",
    other: "{count} μη απεσταλμένα μηνύματα σε αυτή τη συσκευή θα διαγραφούν.",
  },
  "sign_out.keeps_data": "Το Vesk έχει ακόμη δεδομένα από: {sources}.",
  "sign_out.may_delete_unsent":
    "Το Vesk δεν μπόρεσε να ελέγξει αν υπάρχουν μη απεσταλμένα μηνύματα και πρόχειρα. Όσα βρίσκονται σε αυτή τη συσκευή θα διαγραφούν.",
  "text_vesk.sign_in": "Συνδέσου με τον αριθμό από τον οποίο θα στέλνεις SMS.",
};
