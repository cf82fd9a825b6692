/*
 * Supplies the Dutch wording for member lists, public profiles, thread settings and people
 * suggestions, as one flat object of dotted keys typed against the English `people` catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * Names in braces are slots, so `{count}`, `{name}` and `{username}` stay untranslated. The three
 * `members.more_count` forms are equal because "Nog 1" and "Nog 3" need no noun. The @ is part of
 * the handle strings, so a `{username}` value that brought its own @ would show two.
 */
export const people: TranslationOf<typeof english, "nl"> = {
  "members.action.message": "Bericht sturen",
  "members.leave.confirm_action": "Verlaten",
  "members.more_count": { zero: "Nog {count}", one: "Nog {count}", other: "Nog {count}" },
  "public_profile.edit": "Bewerken",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Delen",
  "public_profile.share_text": "Chat met @{username} op Vesk:",
  "thread_settings.details": "Details",
  "thread_settings.members": "Leden",
  "threads.home.suggestions.hide": "Suggesties verbergen",
  "threads.home.suggestions.hide_one": "{name} verbergen",
  "threads.home.suggestions.refresh": "Andere mensen tonen",
  "threads.home.suggestions.title": "Mensen die je misschien kent",
};
