/*
 * Provides the German wording for finding Google Drive files and Notion pages and for reading a
 * document inside the app. It is pure data, with separate texts for an account that is not
 * connected, an empty result and a failed load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Two Drive notes explain missing files for different reasons and must not be merged: limited says
 * the account shares just some files, while incomplete says the search itself did not reach
 * everywhere. The Notion search text promises two kinds of input, a search term or a pasted link.
 * {provider} is literal text in an ordinary string, so its spelling has to survive translation for
 * a name to be put in its place.
 */
export const resources: TranslationOf<typeof english, "de"> = {
  "connectors.picker.account": "Konto",
  "drive.files.connect_first": "Um eine Datei zu wählen, verbinde Google Drive in den Einstellungen.",
  "drive.files.empty": "Keine Dateien gefunden.",
  "drive.files.error": "Deine Dateien konnten nicht geladen werden.",
  "drive.files.find": "Suchen",
  "drive.files.incomplete": "Google konnte nicht überall suchen, deshalb fehlen vielleicht Dateien.",
  "drive.files.limited": "Hier stehen nur die Dateien, die dieses Konto mit Vesk teilt.",
  "drive.files.more": "Mehr anzeigen",
  "drive.files.search": "Deine Dateien durchsuchen",
  "drive.files.type": "Art",
  "notion.pages.connect_first": "Um eine Seite zu finden, verbinde Notion in den Einstellungen.",
  "notion.pages.empty": "Keine Seiten gefunden.",
  "notion.pages.error": "Deine Seiten konnten nicht geladen werden.",
  "notion.pages.find": "Suchen",
  "notion.pages.search": "Suche oder füge einen Link ein",
  "resources.viewer.connect_first":
    "Um das hier zu lesen, verbinde in den Einstellungen das Konto, zu dem es gehört.",
  "resources.viewer.error": "Dieses Dokument konnte nicht geöffnet werden.",
  "resources.viewer.no_text": "In diesem Dokument steht kein Text.",
  "resources.viewer.open": "In {provider} öffnen",
  "resources.viewer.partial": "Das ist nur der Anfang des Dokuments.",
};
