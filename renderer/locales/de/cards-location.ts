/*
 * Holds the German wording for sharing contacts and a location, with separate texts for a blocked
 * permission, a finished share and a failure that can be retried.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts send the user to the system settings, because trying again can't help until
 * access is allowed there.
 */
export const cardsLocation: TranslationOf<typeof english, "de"> = {
  "chat.tool.contacts.blocked": "Erlaube Vesk in den Systemeinstellungen, deine Kontakte zu verwenden.",
  "chat.tool.contacts.shared": "Kontakte geteilt",
  "chat.tool.location.blocked": "Erlaube Vesk in den Systemeinstellungen, deinen Standort zu verwenden.",
  "chat.tool.location.shared": "Standort geteilt",
  "contacts.error.title": "Deine Kontakte konnten nicht geteilt werden. Versuch es noch einmal.",
  "location.error.unavailable": "Dieser Mac weiß gerade nicht, wo er ist. Versuch es noch einmal.",
};
