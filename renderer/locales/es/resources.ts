/*
 * Holds the Spanish text for picking a file from Google Drive, picking a page from Notion, and
 * reading a document inside the app. Both pickers share a pattern: connect first, search, then an
 * empty or an error message.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * The Drive messages describe different results and should not be merged. Empty means nothing was
 * found, error means loading failed, incomplete means the search did not reach everywhere, and
 * limited means the account shares just some files. Likewise, partial warns that a document shows
 * its beginning alone, while no_text says there is nothing to read.
 */
export const resources: TranslationOf<typeof english, "es"> = {
  "connectors.picker.account": "Cuenta",
  "drive.files.connect_first": "Para elegir un archivo, conecta Google Drive en los ajustes.",
  "drive.files.empty": "No se ha encontrado ningún archivo.",
  "drive.files.error": "No se han podido cargar tus archivos.",
  "drive.files.find": "Buscar",
  "drive.files.incomplete": "Google no ha podido buscar en todas partes, así que pueden faltar archivos.",
  "drive.files.limited": "Solo aparecen los archivos que esta cuenta comparte con Vesk.",
  "drive.files.more": "Mostrar más",
  "drive.files.search": "Buscar en tus archivos",
  "drive.files.type": "Tipo",
  "notion.pages.connect_first": "Para encontrar una página, conecta Notion en los ajustes.",
  "notion.pages.empty": "No se ha encontrado ninguna página.",
  "notion.pages.error": "No se han podido cargar tus páginas.",
  "notion.pages.find": "Buscar",
  "notion.pages.search": "Busca o pega un enlace",
  "resources.viewer.connect_first": "Para leer esto aquí, conecta en los ajustes la cuenta que lo tiene.",
  "resources.viewer.error": "No se ha podido abrir este documento.",
  "resources.viewer.no_text": "En este documento no hay texto.",
  "resources.viewer.open": "Abrir en {provider}",
  "resources.viewer.partial": "Esto es solo el principio del documento.",
};
