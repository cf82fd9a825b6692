/*
 * Words the member list, the public profile and the suggestions of people to chat with in
 * Hungarian.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "hu"> = {
  "members.action.message": "Üzenet",
  "members.leave.confirm_action": "Kilépés",
  "members.more_count": { zero: "További {count}", one: "további {count}", other: "további {count}" },
  "public_profile.edit": "Szerkesztés",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Megosztás",
  "public_profile.share_text": "@{username} a Vesken van. Csevegj vele:",
  "thread_settings.details": "Részletek",
  "thread_settings.members": "Tagok",
  "threads.home.suggestions.hide": "Javaslatok elrejtése",
  "threads.home.suggestions.hide_one": "{name} elrejtése",
  "threads.home.suggestions.refresh": "Mások megjelenítése",
  "threads.home.suggestions.title": "Talán ismered őket",
};
