/*
 * Gives the Bokmål text for sharing contacts or location with Vesk, including where to turn on
 * access when it is blocked.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * "Systeminnstillinger" and "Denne Macen" tie these sentences to macOS.
 */
export const cardsLocation: TranslationOf<typeof english, "nb"> = {
  "chat.tool.contacts.blocked": "Gi Vesk tilgang til kontaktene dine i Systeminnstillinger.",
  "chat.tool.contacts.shared": "Kontaktene er delt",
  "chat.tool.location.blocked": "Gi Vesk tilgang til posisjonen din i Systeminnstillinger.",
  "chat.tool.location.shared": "Posisjonen er delt",
  "contacts.error.title": "Kunne ikke dele kontaktene dine. Prøv igjen.",
  "location.error.unavailable": "Denne Macen vet ikke hvor den er akkurat nå. Prøv igjen.",
};
