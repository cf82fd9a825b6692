/*
 * Supplies the Spanish text for member lists, the actions on a public profile, and suggestions of
 * people to chat with.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "es"> = {
  "members.action.message": "Enviar mensaje",
  "members.leave.confirm_action": "Salir",
  "members.more_count": {
    zero: "{count} más",
    one: "{count} más",
    many: "{count} más",
    other: "{count} más",
  },
  "public_profile.edit": "Editar",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Compartir",
  "public_profile.share_text": "Chatea con @{username} en Vesk:",
  "thread_settings.details": "Detalles",
  "thread_settings.members": "Miembros",
  "threads.home.suggestions.hide": "Ocultar sugerencias",
  "threads.home.suggestions.hide_one": "Ocultar a {name}",
  "threads.home.suggestions.refresh": "Mostrar a otras personas",
  "threads.home.suggestions.title": "Gente que quizá conozcas",
};
