/*
 * Holds the Hungarian text for cards that share contacts or location.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts send the user to System Settings because retrying can't grant a permission;
 * the error texts suggest another try instead.
 */
export const cardsLocation: TranslationOf<typeof english, "hu"> = {
  "chat.tool.contacts.blocked": "Engedélyezd a Vesknek a kontaktjaidat a Rendszerbeállításokban.",
  "chat.tool.contacts.shared": "Kontaktok megosztva",
  "chat.tool.location.blocked": "Engedélyezd a Vesknek a tartózkodási helyedet a Rendszerbeállításokban.",
  "chat.tool.location.shared": "Tartózkodási hely megosztva",
  "contacts.error.title": "Nem sikerült megosztani a kontaktjaidat. Próbáld újra.",
  "location.error.unavailable": "Ez a Mac most nem tudja, hol van. Próbáld újra.",
};
