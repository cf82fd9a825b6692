/*
 * Supplies the Greek wording for cards that ask the user to share accounts with a conversation or
 * to let Vesk use a verification code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The accounts description says "τους", which refers to λογαριασμοί, so it makes sense next to
 * "Επιλογή λογαριασμών" and not alone. {source} and {sender} follow a colon and need no
 * inflection. The wallet title at the end carries the prefix of the access section's keys; a
 * second copy there would be overridden by this one, since cardsAccess is spread later.
 */
export const cardsAccess: TranslationOf<typeof english, "el"> = {
  "chat.tool.access.accounts_description": "Το Vesk μπορεί να τους χρησιμοποιεί σε αυτή τη συνομιλία.",
  "chat.tool.access.choose_accounts": "Επιλογή λογαριασμών",
  "chat.tool.access.share": "Κοινή χρήση",
  "chat.tool.access.shared": "Σε κοινή χρήση: {source}",
  "chat.tool.access.status.declined": "Το απέρριψες.",
  "chat.tool.access.status.expired": "Αυτό το αίτημα έληξε.",
  "chat.tool.access.status.waiting": "Το Vesk δεν έχει λάβει ακόμη την απάντησή σου.",
  "messages.code_review.caution":
    "Όποιος έχει τον κωδικό ίσως μπορεί να συνδεθεί στη θέση σου. Μοιράσου τον μόνο αν το ζήτησες εσύ από το Vesk.",
  "messages.code_review.failed": "Η απάντησή σου δεν έφτασε. Δοκίμασε ξανά.",
  "messages.code_review.label": "Έγκριση κωδικού επαλήθευσης",
  "messages.code_review.question": "Μπορεί το Vesk να χρησιμοποιήσει αυτόν τον κωδικό για το {host};",
  "messages.code_review.received": "Παραλήφθηκε: {time}",
  "messages.code_review.sender": "Από: {sender}",
  "messages.code_review.unknown_sender": "Από άγνωστο αποστολέα",
  "messages.code_review.use": "Χρήση κωδικού",
  "thread_settings.access.connections.wallet_title": "Θησαυροφυλάκιο",
};
