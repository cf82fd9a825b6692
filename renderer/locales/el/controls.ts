/*
 * Supplies the Greek wording for general interface controls such as the emoji picker, photo
 * editor, sortable lists, panels and the prompt about unsaved changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts trace one keyboard move: picked up, moved, then dropped or put back. With
 * index 2, total 5 and title Α, moved reads "Στη θέση 2 από 5: Α.", so {index} should count from
 * one. The instructions name the space bar, arrows and Escape and must match the keys handled. The
 * ; closing discard_title is the Greek question mark.
 */
export const controls: TranslationOf<typeof english, "el"> = {
  "controls.command_list.results": "Αποτελέσματα",
  "controls.emoji.failed": "Δεν ήταν δυνατή η φόρτωση των emoji.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Αναζήτηση emoji",
  "controls.photo_editor.stage": "Θέση φωτογραφίας. Μετακίνησέ την με τα βέλη του πληκτρολογίου.",
  "controls.photo_editor.zoom": "Ζουμ",
  "controls.ready_to_open": "Είναι έτοιμο. Κάνε κλικ για να ανοίξει.",
  "controls.sidebar.resize": "Αλλαγή πλάτους πλαϊνής στήλης",
  "controls.sortable.dropped": "Τοποθετήθηκε στη θέση {index} από {total}: {title}.",
  "controls.sortable.instructions":
    "Πάτησε το πλήκτρο διαστήματος για μετακίνηση. Διάλεξε θέση με τα βέλη και πάτησε ξανά το πλήκτρο διαστήματος για τοποθέτηση ή το Escape για επιστροφή στην αρχική θέση.",
  "controls.sortable.moved": "Στη θέση {index} από {total}: {title}.",
  "controls.sortable.picked_up": "Σε μετακίνηση: {title}.",
  "controls.sortable.put_back": "Πίσω στην αρχική θέση: {title}.",
  "controls.toast.region": "Ειδοποιήσεις",
  "panel.collapse": "Σύμπτυξη πλαισίου",
  "panel.expand": "Ανάπτυξη πλαισίου",
  "panel.more_actions": "Περισσότερες ενέργειες",
  "panel.resize": "Αλλαγή μεγέθους πλαισίου",
  "settings.profile.edit_photo": "Επεξεργασία φωτογραφίας",
  "thread_settings.discard": "Απόρριψη",
  "thread_settings.discard_message": "Οι αλλαγές σου δεν έχουν αποθηκευτεί.",
  "thread_settings.discard_title": "Απόρριψη αλλαγών;",
  "thread_settings.keep_editing": "Συνέχιση επεξεργασίας",
  "window.back_to_app": "Επιστροφή στην εφαρμογή",
};
