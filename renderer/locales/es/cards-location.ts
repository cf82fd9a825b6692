/*
 * Supplies the `es` text for sharing contacts and location, including blocked access and failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * "Ajustes del Sistema" is capitalised as the name of the macOS settings app. "Este Mac" is
 * masculine here, whereas the es-419 catalogue writes "esta Mac".
 */
export const cardsLocation: TranslationOf<typeof english, "es"> = {
  "chat.tool.contacts.blocked": "Permite que Vesk use tus contactos en Ajustes del Sistema.",
  "chat.tool.contacts.shared": "Contactos compartidos",
  "chat.tool.location.blocked": "Permite que Vesk use tu ubicación en Ajustes del Sistema.",
  "chat.tool.location.shared": "Ubicación compartida",
  "contacts.error.title": "No se han podido compartir tus contactos. Inténtalo de nuevo.",
  "location.error.unavailable": "Este Mac no sabe dónde está ahora mismo. Inténtalo de nuevo.",
};
