/*
 * Holds the Greek text for editing one's own profile: photo, name, handle and bio, along with
 * errors from onboarding and the titles for inviting friends and showing the QR code. Key prefixes
 * are shared between tables: account_invites and profile_qr have their titles here and their
 * remaining texts in the sharing table.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * Limits are written into the sentences as plain digits: up to 50 characters for a name, and 4 to
 * 30 for a handle. They take no placeholder, so a changed limit needs a changed text.
 * bio_remaining repeats the whole sentence in each form because verb and noun both inflect: 1
 * gives "Απομένει 1 χαρακτήρας", 12 gives "Απομένουν 12 χαρακτήρες", and the zero form shows no
 * number. The semicolon closing the bio placeholder is the Greek question mark, not stray
 * punctuation.
 */
export const profile: TranslationOf<typeof english, "el"> = {
  "account_invites.title": "Πρόσκληση φίλων",
  "onboarding.avatar.error.load": "Αυτή η φωτογραφία δεν ανοίγει. Δοκίμασε άλλη.",
  "onboarding.name.error.too_long": "Αυτό το όνομα είναι πολύ μεγάλο. Γράψε έως 50 χαρακτήρες.",
  "profile_qr.title": "Εμφάνιση του κωδικού σου QR",
  "settings.profile.bio": "Βιογραφικό",
  "settings.profile.bio_not_set": "Πες κάτι για σένα",
  "settings.profile.bio_placeholder": "Τι θα ήθελες να ξέρουν οι άλλοι για σένα;",
  "settings.profile.bio_remaining": {
    zero: "Δεν απομένουν χαρακτήρες",
    one: "Απομένει {count} χαρακτήρας",
    other: "Απομένουν {count} χαρακτήρες",
  },
  "settings.profile.change_photo": "Αλλαγή φωτογραφίας",
  "settings.profile.edit_bio": "Το βιογραφικό σου",
  "settings.profile.edit_handle": "Το όνομα χρήστη σου",
  "settings.profile.edit_name": "Το όνομά σου",
  "settings.profile.handle": "Όνομα χρήστη",
  "settings.profile.handle_available": "Διαθέσιμο",
  "settings.profile.handle_invalid":
    "Χρησιμοποίησε 4 έως 30 χαρακτήρες: λατινικά γράμματα από a έως z, αριθμούς και κάτω παύλες.",
  "settings.profile.handle_placeholder": "όνομα χρήστη",
  "settings.profile.handle_reserved": "Αυτό το όνομα χρήστη είναι δεσμευμένο. Δοκίμασε άλλο.",
  "settings.profile.handle_taken": "Αυτό το όνομα χρήστη χρησιμοποιείται ήδη. Δοκίμασε άλλο.",
  "settings.profile.name": "Όνομα",
  "settings.profile.name_not_set": "Πρόσθεσε το όνομά σου",
  "settings.profile.photo_save_failed_message": "Η φωτογραφία σου δεν αποθηκεύτηκε. Δοκίμασε ξανά.",
  "settings.profile.photo_uploading": "Αποθήκευση της φωτογραφίας σου",
};
