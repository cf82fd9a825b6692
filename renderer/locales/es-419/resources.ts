/*
 * Supplies the Latin American Spanish texts for picking Google Drive files and Notion pages and
 * for reading a document inside the app. Both pickers separate a missing connection, an empty
 * result and a failed load, since each leaves the user with something different to do.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * An incomplete Drive search has its own text because the results shown are still valid, though
 * files may be missing; the error text would wrongly suggest there are none. In the same way, the
 * partial text tells readers that a document continues past what they see.
 */
export const resources: TranslationOf<typeof english, "es-419"> = {
  "connectors.picker.account": "Cuenta",
  "drive.files.connect_first": "Para elegir un archivo, conecta Google Drive en la configuración.",
  "drive.files.empty": "No se encontraron archivos.",
  "drive.files.error": "No se pudieron cargar tus archivos.",
  "drive.files.find": "Buscar",
  "drive.files.incomplete": "Google no pudo buscar en todas partes, así que pueden faltar archivos.",
  "drive.files.limited": "Solo se muestran los archivos que esta cuenta comparte con Vesk.",
  "drive.files.more": "Mostrar más",
  "drive.files.search": "Buscar en tus archivos",
  "drive.files.type": "Tipo",
  "notion.pages.connect_first": "Para encontrar una página, conecta Notion en la configuración.",
  "notion.pages.empty": "No se encontraron páginas.",
  "notion.pages.error": "No se pudieron cargar tus páginas.",
  "notion.pages.find": "Buscar",
  "notion.pages.search": "Busca o pega un enlace",
  "resources.viewer.connect_first":
    "Para leer esto aquí, conecta en la configuración la cuenta que lo tiene.",
  "resources.viewer.error": "No se pudo abrir este documento.",
  "resources.viewer.no_text": "Este documento no tiene texto.",
  "resources.viewer.open": "Abrir en {provider}",
  "resources.viewer.partial": "Esto es solo el comienzo del documento.",
};
