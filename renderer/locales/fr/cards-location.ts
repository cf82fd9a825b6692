/*
 * Gives the French text for sharing contacts and location on a Mac, including blocked permission
 * and failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * "Réglages Système" is the name macOS itself shows in French, so it should stay exact for users
 * to find it. "Partagés" and "partagée" agree with "contacts" and "position" respectively.
 */
export const cardsLocation: TranslationOf<typeof english, "fr"> = {
  "chat.tool.contacts.blocked": "Autorise Vesk à utiliser tes contacts dans Réglages Système.",
  "chat.tool.contacts.shared": "Contacts partagés",
  "chat.tool.location.blocked": "Autorise Vesk à utiliser ta position dans Réglages Système.",
  "chat.tool.location.shared": "Position partagée",
  "contacts.error.title": "Impossible de partager tes contacts. Réessaie.",
  "location.error.unavailable": "Ce Mac ne sait pas où il se trouve pour le moment. Réessaie.",
};
