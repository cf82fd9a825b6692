/*
 * Holds the Dutch text for sharing contacts or the Mac's location with Vesk.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts send the user to the Mac's settings, because trying again does not help while
 * access is denied. The error texts cover other failures and do suggest another try.
 */
export const cardsLocation: TranslationOf<typeof english, "nl"> = {
  "chat.tool.contacts.blocked": "Geef Vesk toegang tot je contacten in de Instellingen van je Mac.",
  "chat.tool.contacts.shared": "Contacten gedeeld",
  "chat.tool.location.blocked": "Geef Vesk toegang tot je locatie in de Instellingen van je Mac.",
  "chat.tool.location.shared": "Locatie gedeeld",
  "contacts.error.title": "Je contacten konden niet worden gedeeld. Probeer het opnieuw.",
  "location.error.unavailable": "De locatie van deze Mac is nu niet bekend. Probeer het opnieuw.",
};
