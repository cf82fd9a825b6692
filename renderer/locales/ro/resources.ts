/*
 * Gives the Romanian text for finding files in Google Drive and pages in Notion, and for reading a
 * document inside the app. For both services it separates a missing connection, an empty result
 * and a failed load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * The incomplete and limited notices qualify a file list rather than replace it: one says Google
 * could not search everywhere, the other that the account shares just some files. Merging either
 * with the empty message would wrongly suggest that nothing else exists. Niciun and Nicio differ
 * because fișier is neuter and pagină feminine.
 */
export const resources: TranslationOf<typeof english, "ro"> = {
  "connectors.picker.account": "Cont",
  "drive.files.connect_first": "Ca să alegi un fișier, conectează Google Drive în setări.",
  "drive.files.empty": "Niciun fișier găsit.",
  "drive.files.error": "Nu s-au putut încărca fișierele tale.",
  "drive.files.find": "Caută",
  "drive.files.incomplete": "Google nu a putut căuta peste tot, așa că pot lipsi fișiere.",
  "drive.files.limited": "Sunt afișate doar fișierele pe care acest cont le partajează cu Vesk.",
  "drive.files.more": "Afișează mai multe",
  "drive.files.search": "Caută în fișierele tale",
  "drive.files.type": "Tip",
  "notion.pages.connect_first": "Ca să găsești o pagină, conectează Notion în setări.",
  "notion.pages.empty": "Nicio pagină găsită.",
  "notion.pages.error": "Nu s-au putut încărca paginile tale.",
  "notion.pages.find": "Caută",
  "notion.pages.search": "Caută sau lipește un link",
  "resources.viewer.connect_first":
    "Ca să citești aici documentul, conectează în setări contul în care se află.",
  "resources.viewer.error": "Nu s-a putut deschide acest document.",
  "resources.viewer.no_text": "Acest document nu conține text.",
  "resources.viewer.open": "Deschide în {provider}",
  "resources.viewer.partial": "Acesta este doar începutul documentului.",
};
