/*
 * European Portuguese text for sharing contacts and location, covering success, blocked access and
 * failure.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked strings send the user to "Definições do Sistema", the macOS settings app, because
 * retrying does not lift a denied permission. The error strings suggest trying again instead, so
 * the two kinds are not interchangeable.
 */
export const cardsLocation: TranslationOf<typeof english, "pt-PT"> = {
  "chat.tool.contacts.blocked": "Deixa o Vesk usar os teus contactos nas Definições do Sistema.",
  "chat.tool.contacts.shared": "Contactos partilhados",
  "chat.tool.location.blocked": "Deixa o Vesk usar a tua localização nas Definições do Sistema.",
  "chat.tool.location.shared": "Localização partilhada",
  "contacts.error.title": "Não foi possível partilhar os teus contactos. Tenta novamente.",
  "location.error.unavailable": "De momento, este Mac não sabe onde está. Tenta novamente.",
};
