import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "sv"> = {
  "members.action.message": "Skriv",
  "members.leave.confirm_action": "Lämna",
  "members.more_count": { zero: "{count} till", one: "{count} till", other: "{count} till" },
  "public_profile.edit": "Redigera",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Dela",
  "public_profile.share_text": "Chatta med @{username} på Vesk:",
  "thread_settings.details": "Detaljer",
  "thread_settings.members": "Medlemmar",
  "threads.home.suggestions.hide": "Dölj förslag",
  "threads.home.suggestions.hide_one": "Dölj {name}",
  "threads.home.suggestions.refresh": "Visa andra personer",
  "threads.home.suggestions.title": "Personer du kanske känner",
};
