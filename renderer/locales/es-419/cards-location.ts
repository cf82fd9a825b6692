/*
 * Supplies the Latin American Spanish texts for sharing contacts and location, covering blocked
 * access, success and failure.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts point to "Configuración del Sistema", the name macOS gives its settings app in
 * Spanish, so that wording has to match what the user sees there.
 */
export const cardsLocation: TranslationOf<typeof english, "es-419"> = {
  "chat.tool.contacts.blocked": "Permite que Vesk use tus contactos en Configuración del Sistema.",
  "chat.tool.contacts.shared": "Contactos compartidos",
  "chat.tool.location.blocked": "Permite que Vesk use tu ubicación en Configuración del Sistema.",
  "chat.tool.location.shared": "Ubicación compartida",
  "contacts.error.title": "No se pudieron compartir tus contactos. Vuelve a intentarlo.",
  "location.error.unavailable": "Esta Mac no sabe dónde está en este momento. Vuelve a intentarlo.",
};
