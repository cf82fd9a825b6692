/*
 * Supplies the Greek wording for the quick message box, including picking the destination chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * {chat} follows a colon so that a chat name fits without being inflected. {keys} sits
 * mid-sentence and has to be a readable shortcut.
 */
export const capture: TranslationOf<typeof english, "el"> = {
  "capture.archived": "Αυτή η συνομιλία είναι αρχειοθετημένη",
  "capture.destination": "Αποστολή σε",
  "capture.destination_named": "Αποστολή σε: {chat}",
  "capture.label": "Γρήγορο μήνυμα",
  "capture.no_matches": "Δεν βρέθηκαν συνομιλίες",
  "capture.open_vesk": "Άνοιγμα του Vesk",
  "capture.placeholder": "Γράψε κάτι ή πάτησε {keys} για να επιλέξεις συνομιλία",
  "capture.search": "Αναζήτηση συνομιλιών",
  "capture.setup": "Ολοκλήρωσε τη ρύθμιση του Vesk και θα μπορείς να του γράφεις από οποιαδήποτε εφαρμογή.",
};
