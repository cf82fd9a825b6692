/*
 * Supplies the Norwegian Bokmål text for picking a Drive file, picking a Notion page and reading a
 * document inside the app. The English module is imported only as a type, so it shapes this object
 * during compilation and adds nothing at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * All three areas keep connect_first apart from error: the first sends the reader to settings to
 * connect an account, the second reports a load that failed. incomplete and limited differ too:
 * one says the search did not reach everywhere, the other that only files shared with the app are
 * listed.
 */
export const resources: TranslationOf<typeof english, "nb"> = {
  "connectors.picker.account": "Konto",
  "drive.files.connect_first": "Koble til Google Disk i innstillingene for å velge en fil.",
  "drive.files.empty": "Fant ingen filer.",
  "drive.files.error": "Kunne ikke laste inn filene dine.",
  "drive.files.find": "Søk",
  "drive.files.incomplete": "Google kunne ikke søke overalt, så det kan mangle filer.",
  "drive.files.limited": "Bare filene som denne kontoen deler med Vesk, er med på listen.",
  "drive.files.more": "Vis flere",
  "drive.files.search": "Søk i filene dine",
  "drive.files.type": "Type",
  "notion.pages.connect_first": "Koble til Notion i innstillingene for å finne en side.",
  "notion.pages.empty": "Fant ingen sider.",
  "notion.pages.error": "Kunne ikke laste inn sidene dine.",
  "notion.pages.find": "Søk",
  "notion.pages.search": "Søk, eller lim inn en lenke",
  "resources.viewer.connect_first":
    "For å lese dette her må du gå til innstillingene og koble til kontoen det ligger i.",
  "resources.viewer.error": "Kunne ikke åpne dette dokumentet.",
  "resources.viewer.no_text": "Det er ingen tekst i dette dokumentet.",
  "resources.viewer.open": "Åpne i {provider}",
  "resources.viewer.partial": "Dette er bare begynnelsen av dokumentet.",
};
