/*
 * Holds the Polish wording for member lists, sharing a profile and suggestions of people the user
 * may know.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * The more_count forms are equal because the phrase has no noun to inflect. The handle texts add
 * the @ themselves, so {username} must come without one. The share text ends in a colon, leading
 * into whatever follows it.
 */
export const people: TranslationOf<typeof english, "pl"> = {
  "members.action.message": "Napisz",
  "members.leave.confirm_action": "Opuść",
  "members.more_count": {
    zero: "Jeszcze {count}",
    one: "Jeszcze {count}",
    few: "Jeszcze {count}",
    many: "Jeszcze {count}",
    other: "Jeszcze {count}",
  },
  "public_profile.edit": "Edytuj",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Udostępnij",
  "public_profile.share_text": "Napisz do @{username} w Vesk:",
  "thread_settings.details": "Szczegóły",
  "thread_settings.members": "Członkowie",
  "threads.home.suggestions.hide": "Ukryj propozycje",
  "threads.home.suggestions.hide_one": "Ukryj: {name}",
  "threads.home.suggestions.refresh": "Pokaż inne osoby",
  "threads.home.suggestions.title": "Osoby, które możesz znać",
};
