/*
 * Polish texts for sharing contacts and location from a card.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The `blocked` texts send the user to system settings, since retrying cannot help while
 * permission is denied. The error texts cover other failures and do suggest another try.
 */
export const cardsLocation: TranslationOf<typeof english, "pl"> = {
  "chat.tool.contacts.blocked": "Pozwól Vesk korzystać z kontaktów w Ustawieniach systemowych.",
  "chat.tool.contacts.shared": "Udostępniono kontakty",
  "chat.tool.location.blocked": "Pozwól Vesk korzystać z lokalizacji w Ustawieniach systemowych.",
  "chat.tool.location.shared": "Udostępniono lokalizację",
  "contacts.error.title": "Nie udało się udostępnić kontaktów. Spróbuj ponownie.",
  "location.error.unavailable": "Ten Mac nie wie teraz, gdzie jest. Spróbuj ponownie.",
};
