/*
 * Gives the Portuguese text for member lists, public profiles and suggestions of people to talk
 * to, with counts and names filled in through slots.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * "Mais {count}" has no noun to inflect, so the plural forms coincide: 1 gives "Mais 1" and 8
 * gives "Mais 8". The @ before {username} belongs to the text, so the value must come without one
 * or it will appear twice.
 */
export const people: TranslationOf<typeof english, "pt-BR"> = {
  "members.action.message": "Mandar mensagem",
  "members.leave.confirm_action": "Sair",
  "members.more_count": {
    zero: "Mais {count}",
    one: "Mais {count}",
    many: "Mais {count}",
    other: "Mais {count}",
  },
  "public_profile.edit": "Editar",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Compartilhar",
  "public_profile.share_text": "Converse com @{username} no Vesk:",
  "thread_settings.details": "Detalhes",
  "thread_settings.members": "Membros",
  "threads.home.suggestions.hide": "Ocultar sugestões",
  "threads.home.suggestions.hide_one": "Ocultar {name}",
  "threads.home.suggestions.refresh": "Mostrar outras pessoas",
  "threads.home.suggestions.title": "Pessoas que você talvez conheça",
};
