/*
 * Gives the Italian text for choosing Google Drive files and Notion pages and for reading a
 * document inside the app. The strings cover the outcomes of a lookup: account not connected,
 * nothing found, load failure and, for Drive, results that are not the full set.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Two Drive messages are easy to swap: `drive.files.incomplete` says Google could not search
 * everywhere, while `drive.files.limited` says the account shares only some files with Vesk.
 * `{provider}` must stay spelled as it is, since it is a slot for a name: with "Notion" the label
 * reads "Apri in Notion".
 */
export const resources: TranslationOf<typeof english, "it"> = {
  "connectors.picker.account": "Account",
  "drive.files.connect_first": "Per scegliere un file, collega Google Drive nelle impostazioni.",
  "drive.files.empty": "Nessun file trovato.",
  "drive.files.error": "Impossibile caricare i tuoi file.",
  "drive.files.find": "Cerca",
  "drive.files.incomplete": "Google non è riuscito a cercare ovunque, quindi potrebbe mancare qualche file.",
  "drive.files.limited": "Sono elencati solo i file che questo account condivide con Vesk.",
  "drive.files.more": "Mostra altri",
  "drive.files.search": "Cerca nei tuoi file",
  "drive.files.type": "Tipo",
  "notion.pages.connect_first": "Per trovare una pagina, collega Notion nelle impostazioni.",
  "notion.pages.empty": "Nessuna pagina trovata.",
  "notion.pages.error": "Impossibile caricare le tue pagine.",
  "notion.pages.find": "Cerca",
  "notion.pages.search": "Cerca o incolla un link",
  "resources.viewer.connect_first": "Per leggerlo qui, collega nelle impostazioni l’account che lo contiene.",
  "resources.viewer.error": "Impossibile aprire questo documento.",
  "resources.viewer.no_text": "In questo documento non c’è testo.",
  "resources.viewer.open": "Apri in {provider}",
  "resources.viewer.partial": "Questo è solo l’inizio del documento.",
};
