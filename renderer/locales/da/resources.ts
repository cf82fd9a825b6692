/*
 * Supplies Danish text for picking Google Drive files and Notion pages and for reading a document
 * inside the app. Both pickers have their own entries for connecting an account, searching,
 * finding nothing and failing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Several entries describe partial results and should not be merged with the empty or error ones.
 * The limited entry says only files shared with Vesk are listed, incomplete says the search missed
 * some places, and partial says the viewer shows just the start of a document.
 */
export const resources: TranslationOf<typeof english, "da"> = {
  "connectors.picker.account": "Konto",
  "drive.files.connect_first": "Forbind Google Drev i indstillingerne for at vælge en fil.",
  "drive.files.empty": "Ingen filer fundet.",
  "drive.files.error": "Dine filer kunne ikke indlæses.",
  "drive.files.find": "Søg",
  "drive.files.incomplete": "Google kunne ikke søge alle steder, så der kan mangle filer.",
  "drive.files.limited": "Kun de filer, som denne konto deler med Vesk, er på listen.",
  "drive.files.more": "Vis flere",
  "drive.files.search": "Søg i dine filer",
  "drive.files.type": "Type",
  "notion.pages.connect_first": "Forbind Notion i indstillingerne for at finde en side.",
  "notion.pages.empty": "Ingen sider fundet.",
  "notion.pages.error": "Dine sider kunne ikke indlæses.",
  "notion.pages.find": "Søg",
  "notion.pages.search": "Søg, eller sæt et link ind",
  "resources.viewer.connect_first":
    "Forbind den konto, der har dokumentet, i indstillingerne for at læse det her.",
  "resources.viewer.error": "Dette dokument kunne ikke åbnes.",
  "resources.viewer.no_text": "Der er ingen tekst i dette dokument.",
  "resources.viewer.open": "Åbn i {provider}",
  "resources.viewer.partial": "Dette er kun begyndelsen af dokumentet.",
};
