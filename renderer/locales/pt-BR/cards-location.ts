/*
 * Provides results and errors for sharing contacts and location, including where to unblock each
 * permission.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * "Ajustes do Sistema" is the name macOS itself shows in Portuguese, so it should match the system
 * and not be reworded freely.
 */
export const cardsLocation: TranslationOf<typeof english, "pt-BR"> = {
  "chat.tool.contacts.blocked": "Permita o acesso do Vesk aos seus contatos nos Ajustes do Sistema.",
  "chat.tool.contacts.shared": "Contatos compartilhados",
  "chat.tool.location.blocked": "Permita o acesso do Vesk à sua localização nos Ajustes do Sistema.",
  "chat.tool.location.shared": "Localização compartilhada",
  "contacts.error.title": "Não foi possível compartilhar seus contatos. Tente novamente.",
  "location.error.unavailable": "Este Mac não sabe onde está agora. Tente novamente.",
};
