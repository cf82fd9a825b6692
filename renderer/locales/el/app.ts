/*
 * Supplies the Greek wording for the state of the app as a whole: connection and update banners,
 * startup and session failures, the forced-update screen, install results and a few developer
 * server settings. Several failure texts say which step failed and then what the user can do, so
 * they must stay in line with the step that raises them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The sign-in check and account loading messages promise that Vesk carries on once the network
 * returns, so that wording holds only while startup really retries by itself. Storage failures
 * instead ask the user to act: free some space, or grant the permission the computer requests.
 * With version 2.4, "install.updated" ends in "στην έκδοση 2.4".
 */
export const app: TranslationOf<typeof english, "el"> = {
  "app.banner.offline": "Είσαι εκτός σύνδεσης.",
  "app.banner.reload": "Επαναφόρτωση",
  "app.banner.restart": "Επανεκκίνηση",
  "app.banner.unreachable": "Το Vesk δεν είναι προσβάσιμο αυτή τη στιγμή. Νέα προσπάθεια…",
  "app.banner.update": "Μια νέα έκδοση του Vesk είναι έτοιμη.",
  "app.session.auth_failed":
    "Το Vesk δεν μπόρεσε να ελέγξει τη σύνδεσή σου στον λογαριασμό. Αν είσαι εκτός δικτύου, θα συνεχίσει μόλις επιστρέψεις.",
  "app.session.loading": "Άνοιγμα του Vesk",
  "app.session.outdated": "Μια νεότερη έκδοση του Vesk έχει χρησιμοποιήσει τα δεδομένα αυτής της συσκευής.",
  "app.session.profile_failed":
    "Δεν ήταν δυνατή η φόρτωση του λογαριασμού σου. Αν είσαι εκτός δικτύου, το Vesk θα συνεχίσει μόλις επιστρέψεις.",
  "app.session.reload": "Επαναφόρτωση",
  "app.session.restart": "Επανεκκίνηση του Vesk",
  "app.session.secure_storage_failed":
    "Το Vesk δεν απέκτησε πρόσβαση στον ασφαλή χώρο όπου φυλάσσονται τα στοιχεία σύνδεσής σου. Αν ο υπολογιστής σου ζητήσει άδεια, δώσε την.",
  "app.session.services_failed": "Δεν ήταν δυνατή η ολοκλήρωση της εκκίνησης του Vesk.",
  "app.session.sign_out_failed": "Δεν ήταν δυνατή η ολοκλήρωση της αποσύνδεσής σου.",
  "app.session.storage_failed":
    "Το Vesk δεν μπόρεσε να ανοίξει τα δεδομένα του σε αυτή τη συσκευή. Έλεγξε ότι υπάρχει ελεύθερος χώρος και δοκίμασε ξανά.",
  "app.session.teardown_failed": "Δεν ήταν δυνατό το κλείσιμο της προηγούμενης συνεδρίας σου.",
  "app.session.unavailable": "Η σύνδεση σε λογαριασμό δεν είναι διαθέσιμη σε αυτή την έκδοση του Vesk.",
  "app.update_required.action": "Ενημέρωση τώρα",
  "app.update_required.desc":
    "Αυτή η έκδοση του Vesk δεν υποστηρίζεται πια. Κάνε ενημέρωση για να συνεχίσεις από εκεί που είχες μείνει.",
  "app.update_required.title": "Ώρα για ενημέρωση",
  "install.done": "Το Vesk εγκαταστάθηκε",
  "install.updated": "Το Vesk ενημερώθηκε στην έκδοση {version}",
  "settings.developer.active": "Σε χρήση: {url}",
  "settings.developer.reset": "Επαναφορά",
  "settings.developer.reset_failed": "Δεν ήταν δυνατή η επαναφορά του διακομιστή. Δοκίμασε ξανά.",
  "settings.developer.restart": "Επανεκκίνηση του Vesk",
};
