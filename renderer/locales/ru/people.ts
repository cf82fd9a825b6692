/*
 * Supplies the Russian wording for member lists, public profiles and suggestions of people to
 * meet, as a flat table from key to text.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * All five count forms match because "Ещё" does not change with the number: 1 gives "Ещё 1", 5
 * gives "Ещё 5". Names in braces are slots, so keep them in English.
 */
export const people: TranslationOf<typeof english, "ru"> = {
  "members.action.message": "Написать",
  "members.leave.confirm_action": "Выйти",
  "members.more_count": {
    zero: "Ещё {count}",
    one: "Ещё {count}",
    few: "Ещё {count}",
    many: "Ещё {count}",
    other: "Ещё {count}",
  },
  "public_profile.edit": "Изменить",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Поделиться",
  "public_profile.share_text": "Общайся с @{username} в Vesk:",
  "thread_settings.details": "Сведения",
  "thread_settings.members": "Участники",
  "threads.home.suggestions.hide": "Скрыть рекомендации",
  "threads.home.suggestions.hide_one": "Скрыть: {name}",
  "threads.home.suggestions.refresh": "Показать других людей",
  "threads.home.suggestions.title": "Возможно, вы знакомы",
};
