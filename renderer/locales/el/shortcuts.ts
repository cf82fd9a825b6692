/*
 * Holds the Greek text for viewing, recording, clearing and resetting keyboard shortcuts,
 * including the choice of which keys send a message and which start a new line.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * The two errors differ in cause: taken means that another application uses the keys, and
 * unsupported means that they cannot work across applications. "Καμία" for an unassigned shortcut
 * is feminine because it stands for "συντόμευση". send_option needs both {send} and {line}: with
 * Enter and Shift+Enter it reads "Enter για αποστολή, Shift+Enter για νέα γραμμή". The hint names
 * Backspace as the key that clears a shortcut, so the text has to change if that key does.
 */
export const shortcuts: TranslationOf<typeof english, "el"> = {
  "settings.shortcuts.error.taken":
    "Η συντόμευση {keys} χρησιμοποιείται από άλλη εφαρμογή. Δοκίμασε άλλα πλήκτρα.",
  "settings.shortcuts.error.unsupported":
    "Η συντόμευση {keys} δεν μπορεί να χρησιμοποιηθεί σε κάθε εφαρμογή. Δοκίμασε άλλα πλήκτρα.",
  "settings.shortcuts.group.sending": "Αποστολή",
  "settings.shortcuts.hint":
    "Επίλεξε μια συντόμευση και πάτησε νέα πλήκτρα ή το Backspace για να την αφαιρέσεις.",
  "settings.shortcuts.recording": "Πάτησε πλήκτρα…",
  "settings.shortcuts.reset": "Επαναφορά προεπιλογής",
  "settings.shortcuts.reset_all": "Επαναφορά όλων των συντομεύσεων",
  "settings.shortcuts.reset_done": "Έγινε επαναφορά των συντομεύσεων",
  "settings.shortcuts.send": "Αποστολή μηνύματος",
  "settings.shortcuts.send_option": "{send} για αποστολή, {line} για νέα γραμμή",
  "settings.shortcuts.unassigned": "Καμία",
};
