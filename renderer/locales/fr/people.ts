import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "fr"> = {
  "members.action.message": "Écrire",
  "members.leave.confirm_action": "Quitter",
  "members.more_count": {
    zero: "{count} de plus",
    one: "{count} de plus",
    many: "{count} de plus",
    other: "{count} de plus",
  },
  "public_profile.edit": "Modifier",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Partager",
  "public_profile.share_text": "Discute avec @{username} sur Vesk :",
  "thread_settings.details": "Détails",
  "thread_settings.members": "Membres",
  "threads.home.suggestions.hide": "Masquer les suggestions",
  "threads.home.suggestions.hide_one": "Masquer {name}",
  "threads.home.suggestions.refresh": "Montrer d’autres personnes",
  "threads.home.suggestions.title": "Tu les connais peut-être",
};
