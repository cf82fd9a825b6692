/*
 * Supplies the European Portuguese wording for member lists, public profiles and suggestions of
 * people to know. It holds data and no logic, and both imports are type-only, so they are erased
 * at runtime and the English text is not loaded through this module.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "pt-PT"> = {
  "members.action.message": "Enviar mensagem",
  "members.leave.confirm_action": "Sair",
  "members.more_count": {
    zero: "Mais {count}",
    one: "{count} mais",
    many: "{count} mais",
    other: "{count} mais",
  },
  "public_profile.edit": "Editar",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Partilhar",
  "public_profile.share_text": "Conversa com @{username} no Vesk:",
  "thread_settings.details": "Detalhes",
  "thread_settings.members": "Membros",
  "threads.home.suggestions.hide": "Ocultar sugestões",
  "threads.home.suggestions.hide_one": "Ocultar {name}",
  "threads.home.suggestions.refresh": "Mostrar outras pessoas",
  "threads.home.suggestions.title": "Pessoas que talvez conheças",
};
