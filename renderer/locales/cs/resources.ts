/*
 * Supplies the Czech text for finding Google Drive files and Notion pages and for reading a
 * document in the app.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Four Drive texts describe different outcomes: empty means nothing was found, error that loading
 * failed, incomplete that the search did not reach everywhere, and limited that only files shared
 * by the account are listed. Likewise no_text is for a document without text, while partial says
 * that only its beginning is shown.
 */
export const resources: TranslationOf<typeof english, "cs"> = {
  "connectors.picker.account": "Účet",
  "drive.files.connect_first": "Chcete-li vybrat soubor, připojte v nastavení Google Drive.",
  "drive.files.empty": "Žádné soubory se nenašly.",
  "drive.files.error": "Vaše soubory se nepodařilo načíst.",
  "drive.files.find": "Hledat",
  "drive.files.incomplete": "Google nemohl hledat všude, takže některé soubory můžou chybět.",
  "drive.files.limited": "V seznamu jsou jen soubory, které tento účet sdílí s Veskem.",
  "drive.files.more": "Zobrazit další",
  "drive.files.search": "Hledejte ve svých souborech",
  "drive.files.type": "Typ",
  "notion.pages.connect_first": "Chcete-li najít stránku, připojte v nastavení Notion.",
  "notion.pages.empty": "Žádné stránky se nenašly.",
  "notion.pages.error": "Vaše stránky se nepodařilo načíst.",
  "notion.pages.find": "Hledat",
  "notion.pages.search": "Hledejte, nebo vložte odkaz",
  "resources.viewer.connect_first": "Chcete-li si to tu přečíst, připojte v nastavení účet, ve kterém to je.",
  "resources.viewer.error": "Tento dokument se nepodařilo otevřít.",
  "resources.viewer.no_text": "V tomto dokumentu není žádný text.",
  "resources.viewer.open": "Otevřít ve službě {provider}",
  "resources.viewer.partial": "Toto je jen začátek dokumentu.",
};
