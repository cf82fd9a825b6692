/*
 * Supplies the Latin American Spanish texts for the sources on a Mac that the assistant can use,
 * such as files, notes, reminders, screen and location, and for the permission each one lacks.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Capitalised names such as "Acceso total al disco", "Grabación de pantalla" and "Localización"
 * refer to macOS privacy settings; translating them freely would make them hard to find. Only the
 * screen text also asks for a restart.
 */
export const sources: TranslationOf<typeof english, "es-419"> = {
  "desktop_sources.contacts.blocked": "Necesita acceso a tus contactos",
  "desktop_sources.files.blocked": "Necesita acceso a tus archivos",
  "desktop_sources.files.name": "Archivos",
  "desktop_sources.messages.blocked": "Necesita Acceso total al disco",
  "desktop_sources.notes.blocked": "Necesita Automatización para Notas",
  "desktop_sources.reminders.blocked": "Necesita acceso a tus recordatorios",
  "desktop_sources.screen.blocked": "Necesita Grabación de pantalla. Luego, reinicia Vesk.",
  "desktop_sources.screen.name": "Pantalla",
  "location.action.connect": "Compartir tu ubicación",
  "location.action.disconnect": "Dejar de compartir tu ubicación",
  "location.status.blocked": "Necesita Localización",
  "location.status.failed": "No se pudo compartir tu ubicación",
  "location.status.off": "Le dice a Vesk dónde estás",
  "location.status.sharing": "Se comparte desde esta Mac",
  "notes.title": "Notas",
  "settings.sources.disconnect": "Desconectar {name}",
  "settings.sources.more": "Más opciones de {name}",
};
