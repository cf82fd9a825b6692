/*
 * Supplies the Dutch wording for picking Google Drive files and Notion pages and for reading a
 * document inside the app. Both pickers have separate texts for no connected account, no results
 * and a failed load, so a user can tell an empty result from an error. The object is plain data
 * typed against the English `resources` catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Two Drive notices look alike but mean different things: `drive.files.incomplete` says the search
 * could not cover everything, while `drive.files.limited` says the account shares just part of its
 * files. `notion.pages.search` invites either search words or a pasted link, so its wording
 * depends on the field accepting both. `{provider}` takes a service name, as in "Openen in
 * Notion".
 */
export const resources: TranslationOf<typeof english, "nl"> = {
  "connectors.picker.account": "Account",
  "drive.files.connect_first": "Koppel Google Drive in de instellingen om een bestand te kiezen.",
  "drive.files.empty": "Geen bestanden gevonden.",
  "drive.files.error": "Je bestanden konden niet worden geladen.",
  "drive.files.find": "Zoeken",
  "drive.files.incomplete": "Google kon niet overal zoeken. Er kunnen dus bestanden ontbreken.",
  "drive.files.limited": "Je ziet alleen de bestanden die dit account met Vesk deelt.",
  "drive.files.more": "Meer tonen",
  "drive.files.search": "Je bestanden doorzoeken",
  "drive.files.type": "Soort",
  "notion.pages.connect_first": "Koppel Notion in de instellingen om een pagina te vinden.",
  "notion.pages.empty": "Geen pagina's gevonden.",
  "notion.pages.error": "Je pagina's konden niet worden geladen.",
  "notion.pages.find": "Zoeken",
  "notion.pages.search": "Zoek of plak een link",
  "resources.viewer.connect_first":
    "Wil je dit hier lezen, koppel dan in de instellingen het account waarin het staat.",
  "resources.viewer.error": "Dit document kon niet worden geopend.",
  "resources.viewer.no_text": "Dit document bevat geen tekst.",
  "resources.viewer.open": "Openen in {provider}",
  "resources.viewer.partial": "Dit is alleen het begin van het document.",
};
