/*
 * Gives Hungarian texts to the Google Drive and Notion pickers and to the document viewer, keeping
 * apart a missing connection, an empty result and a failed load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * "incomplete" and "limited" explain different gaps: the first says the search could not reach
 * everywhere, the second that just the files shared by this account are listed. "viewer.partial"
 * likewise warns that the text shown is the beginning of the document, so it should not be swapped
 * with the error or the no-text message.
 */
export const resources: TranslationOf<typeof english, "hu"> = {
  "connectors.picker.account": "Fiók",
  "drive.files.connect_first": "Fájl kiválasztásához csatlakoztasd a Google Drive-ot a beállításokban.",
  "drive.files.empty": "Nincs ilyen fájl.",
  "drive.files.error": "Nem sikerült betölteni a fájljaidat.",
  "drive.files.find": "Keresés",
  "drive.files.incomplete": "A Google nem tudott mindenhol keresni, ezért hiányozhatnak fájlok.",
  "drive.files.limited": "Csak azok a fájlok szerepelnek, amelyeket ez a fiók megoszt a Veskkel.",
  "drive.files.more": "Több megjelenítése",
  "drive.files.search": "Keresés a fájljaid között",
  "drive.files.type": "Típus",
  "notion.pages.connect_first": "Oldal kereséséhez csatlakoztasd a Notiont a beállításokban.",
  "notion.pages.empty": "Nincs ilyen oldal.",
  "notion.pages.error": "Nem sikerült betölteni az oldalaidat.",
  "notion.pages.find": "Keresés",
  "notion.pages.search": "Keress, vagy illessz be egy linket",
  "resources.viewer.connect_first":
    "Ha itt szeretnéd elolvasni, csatlakoztasd a beállításokban azt a fiókot, amelyben megvan.",
  "resources.viewer.error": "Nem sikerült megnyitni ezt a dokumentumot.",
  "resources.viewer.no_text": "Ebben a dokumentumban nincs szöveg.",
  "resources.viewer.open": "Megnyitás itt: {provider}",
  "resources.viewer.partial": "Ez csak a dokumentum eleje.",
};
