/*
 * Holds the Greek wording for picking Drive files and Notion pages and for reading a document
 * inside the app. The texts cover the stages of a lookup: an account that must be connected first,
 * the search itself, an empty result, a failed load, and a document that opens in part or not at
 * all.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Similar outcomes are kept apart on purpose of meaning: empty says nothing was found, error says
 * loading failed, incomplete says the search did not reach everywhere so files may be missing, and
 * limited says the list holds just what the account shares with the app. Swapping them would tell
 * the user something untrue about the result. The same holds in the viewer, where no_text means a
 * document without text and partial means that its beginning alone is shown. The provider's name
 * follows the neuter "στο", so it goes in without an article.
 */
export const resources: TranslationOf<typeof english, "el"> = {
  "connectors.picker.account": "Λογαριασμός",
  "drive.files.connect_first": "Για να επιλέξεις αρχείο, σύνδεσε το Google Drive στις ρυθμίσεις.",
  "drive.files.empty": "Δεν βρέθηκαν αρχεία.",
  "drive.files.error": "Δεν ήταν δυνατή η φόρτωση των αρχείων σου.",
  "drive.files.find": "Αναζήτηση",
  "drive.files.incomplete": "Η Google δεν μπόρεσε να ψάξει παντού, οπότε ίσως λείπουν αρχεία.",
  "drive.files.limited": "Εμφανίζονται μόνο τα αρχεία που αυτός ο λογαριασμός μοιράζεται με το Vesk.",
  "drive.files.more": "Εμφάνιση περισσότερων",
  "drive.files.search": "Αναζήτηση στα αρχεία σου",
  "drive.files.type": "Είδος",
  "notion.pages.connect_first": "Για να βρεις μια σελίδα, σύνδεσε το Notion στις ρυθμίσεις.",
  "notion.pages.empty": "Δεν βρέθηκαν σελίδες.",
  "notion.pages.error": "Δεν ήταν δυνατή η φόρτωση των σελίδων σου.",
  "notion.pages.find": "Αναζήτηση",
  "notion.pages.search": "Κάνε αναζήτηση ή επικόλλησε έναν σύνδεσμο",
  "resources.viewer.connect_first":
    "Για να το διαβάσεις εδώ, σύνδεσε στις ρυθμίσεις τον λογαριασμό όπου βρίσκεται.",
  "resources.viewer.error": "Δεν ήταν δυνατό το άνοιγμα αυτού του εγγράφου.",
  "resources.viewer.no_text": "Δεν υπάρχει κείμενο σε αυτό το έγγραφο.",
  "resources.viewer.open": "Άνοιγμα στο {provider}",
  "resources.viewer.partial": "Αυτή είναι μόνο η αρχή του εγγράφου.",
};
