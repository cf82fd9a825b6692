/*
 * Holds the Greek text for confirming one's identity before a sign-in change, for the codes sent
 * to a backup email address, and for importing passwords and unlocking the vault. The errors pair
 * what went wrong with a next step, such as asking for a new code, signing in again or trying
 * another device.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * Three near terms must stay distinct: "κωδικός" is the code sent by email, "κωδικός πρόσβασης" is
 * a password, and "κλειδί πρόσβασης" is a passkey. Mixing them would send the user looking for the
 * wrong thing. In the code errors "καινούργιο" is masculine because it stands for "κωδικό".
 * wallet.lock.reason is a lowercase verb phrase with no subject and no full stop, so it reads
 * properly as the tail of a longer sentence; a capital letter or a full stop would break that
 * sentence.
 */
export const security: TranslationOf<typeof english, "el"> = {
  "account_security.confirm.message": "Αυτή η αλλαγή επηρεάζει τον τρόπο που συνδέεσαι.",
  "account_security.error.confirmation_unavailable":
    "Αυτό δεν λειτούργησε εδώ. Επιβεβαίωσε ότι είσαι εσύ με άλλον τρόπο.",
  "account_security.error.signed_out": "Έχεις αποσυνδεθεί. Συνδέσου ξανά για να συνεχίσεις.",
  "account_security.needs_passkey":
    "Γι’ αυτό χρειάζεται ένα κλειδί πρόσβασης σε αυτή τη συσκευή. Αν δεν έχει ακόμη, πρόσθεσε ένα.",
  "settings.backup_email.confirm.email": "Αποστολή κωδικού στο {email}",
  "settings.backup_email.confirm.title": "Επιβεβαίωσε ότι είσαι εσύ",
  "settings.backup_email.confirm.unavailable":
    "Σε αυτή τη συσκευή δεν υπάρχει τρόπος να επιβεβαιώσεις ότι είσαι εσύ. Δοκίμασε από άλλη συσκευή όπου έχεις συνδεθεί.",
  "settings.backup_email.error.code_expired": "Αυτός ο κωδικός έληξε. Ζήτησε καινούργιο.",
  "settings.backup_email.error.invalid_email":
    "Αυτό δεν μοιάζει με διεύθυνση email. Έλεγξέ το και δοκίμασε ξανά.",
  "settings.backup_email.error.not_sent": "Δεν ήταν δυνατή η αποστολή του κωδικού. Δοκίμασε ξανά.",
  "settings.backup_email.error.too_many_attempts": "Πάρα πολλοί λάθος κωδικοί. Ζήτησε καινούργιο.",
  "wallet.import.chrome_direct": "Εισαγωγή κωδικών πρόσβασης από το Chrome",
  "wallet.import.chrome_permission":
    "Το Vesk διαβάζει τους κωδικούς πρόσβασης που φυλάει το Chrome σε αυτό το Mac. Το Mac θα ζητήσει την άδειά σου.",
  "wallet.lock.reason": "ξεκλειδώσει το Θησαυροφυλάκιό σου",
};
