/*
 * Covers the results of sharing contacts or location from a Mac, in Romanian.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts send the reader to system settings, because a refused permission is changed
 * there; the error texts suggest trying again instead. "partajate" and "partajată" differ to agree
 * with their nouns.
 */
export const cardsLocation: TranslationOf<typeof english, "ro"> = {
  "chat.tool.contacts.blocked": "În Configurări sistem, permite-i lui Vesk accesul la contactele tale.",
  "chat.tool.contacts.shared": "Contacte partajate",
  "chat.tool.location.blocked": "În Configurări sistem, permite-i lui Vesk accesul la localizarea ta.",
  "chat.tool.location.shared": "Localizare partajată",
  "contacts.error.title": "Nu s-au putut partaja contactele tale. Încearcă din nou.",
  "location.error.unavailable": "Acest Mac nu știe acum unde se află. Încearcă din nou.",
};
