/*
 * Supplies the Danish texts for sharing contacts and location from a chat on a Mac.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * Blocked texts send the person to the system settings, since trying again does not help while
 * access is denied there; the error texts do suggest another try.
 */
export const cardsLocation: TranslationOf<typeof english, "da"> = {
  "chat.tool.contacts.blocked": "Giv Vesk adgang til dine kontakter i Systemindstillinger.",
  "chat.tool.contacts.shared": "Kontakter er delt",
  "chat.tool.location.blocked": "Giv Vesk adgang til din placering i Systemindstillinger.",
  "chat.tool.location.shared": "Placering er delt",
  "contacts.error.title": "Dine kontakter kunne ikke deles. Prøv igen.",
  "location.error.unavailable": "Denne Mac kan ikke finde sin placering lige nu. Prøv igen.",
};
