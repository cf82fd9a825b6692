import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

export const resources: TranslationOf<typeof english, "sv"> = {
  "connectors.picker.account": "Konto",
  "drive.files.connect_first": "Anslut Google Drive i inställningarna för att välja en fil.",
  "drive.files.empty": "Inga filer hittades.",
  "drive.files.error": "Det gick inte att hämta dina filer.",
  "drive.files.find": "Sök",
  "drive.files.incomplete": "Google kunde inte söka överallt, så filer kan saknas.",
  "drive.files.limited": "Bara filer som det här kontot delar med Vesk visas.",
  "drive.files.more": "Visa fler",
  "drive.files.search": "Sök bland dina filer",
  "drive.files.type": "Typ",
  "notion.pages.connect_first": "Anslut Notion i inställningarna för att hitta en sida.",
  "notion.pages.empty": "Inga sidor hittades.",
  "notion.pages.error": "Det gick inte att hämta dina sidor.",
  "notion.pages.find": "Sök",
  "notion.pages.search": "Sök eller klistra in en länk",
  "resources.viewer.connect_first":
    "Anslut kontot som dokumentet hör till i inställningarna, så kan du läsa det här.",
  "resources.viewer.error": "Det gick inte att öppna dokumentet.",
  "resources.viewer.no_text": "Det finns ingen text i dokumentet.",
  "resources.viewer.open": "Öppna i {provider}",
  "resources.viewer.partial": "Det här är bara början av dokumentet.",
};
