/*
 * Italian notices for sharing contacts and location from a Mac, including when access is blocked.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * Blocked entries point to System Settings, because retrying cannot grant a permission; the two
 * error entries suggest another try instead.
 */
export const cardsLocation: TranslationOf<typeof english, "it"> = {
  "chat.tool.contacts.blocked": "Consenti a Vesk di usare i tuoi contatti in Impostazioni di Sistema.",
  "chat.tool.contacts.shared": "Contatti condivisi",
  "chat.tool.location.blocked": "Consenti a Vesk di usare la tua posizione in Impostazioni di Sistema.",
  "chat.tool.location.shared": "Posizione condivisa",
  "contacts.error.title": "Impossibile condividere i tuoi contatti. Riprova.",
  "location.error.unavailable": "Al momento questo Mac non sa dove si trova. Riprova.",
};
