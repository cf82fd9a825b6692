/*
 * Supplies the Czech text shown when contacts or location are shared with the assistant, or cannot
 * be.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * A blocked text sends the user to System Settings, while an error text suggests trying again, so
 * the two must not be swapped.
 */
export const cardsLocation: TranslationOf<typeof english, "cs"> = {
  "chat.tool.contacts.blocked": "Povolte Vesku kontakty v Nastavení systému.",
  "chat.tool.contacts.shared": "Kontakty sdíleny",
  "chat.tool.location.blocked": "Povolte Vesku polohu v Nastavení systému.",
  "chat.tool.location.shared": "Poloha sdílena",
  "contacts.error.title": "Vaše kontakty se nepodařilo sdílet. Zkuste to znovu.",
  "location.error.unavailable": "Tento Mac teď neví, kde je. Zkuste to znovu.",
};
