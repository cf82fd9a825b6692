/*
 * Supplies the French text of the quick message window, from picking a conversation to writing in
 * it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * The destination has two entries so that the bare label still reads well before a chat is known.
 * The keys slot expects a displayable shortcut, because it sits mid-sentence after "appuie sur".
 */
export const capture: TranslationOf<typeof english, "fr"> = {
  "capture.archived": "Cette discussion est archivée",
  "capture.destination": "Envoyer à",
  "capture.destination_named": "Envoyer à {chat}",
  "capture.label": "Message rapide",
  "capture.no_matches": "Aucune discussion trouvée",
  "capture.open_vesk": "Ouvrir Vesk",
  "capture.placeholder": "Écris quelque chose, ou appuie sur {keys} pour choisir une discussion",
  "capture.search": "Rechercher des discussions",
  "capture.setup": "Termine la configuration de Vesk, et tu pourras lui écrire depuis n’importe quelle app.",
};
