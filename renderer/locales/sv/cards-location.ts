import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

export const cardsLocation: TranslationOf<typeof english, "sv"> = {
  "chat.tool.contacts.blocked": "Ge Vesk åtkomst till dina kontakter i Systeminställningar.",
  "chat.tool.contacts.shared": "Kontakter delade",
  "chat.tool.location.blocked": "Ge Vesk åtkomst till din plats i Systeminställningar.",
  "chat.tool.location.shared": "Plats delad",
  "contacts.error.title": "Det gick inte att dela dina kontakter. Försök igen.",
  "location.error.unavailable": "Datorn vet inte var den är just nu. Försök igen.",
};
