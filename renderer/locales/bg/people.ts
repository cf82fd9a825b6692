/*
 * Supplies Bulgarian text for member lists, profile sharing and suggested people, as one flat map
 * typed against its English counterpart.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * All three forms of the member count are alike, since "Още" does not change with number: 1 gives
 * "Още 1" and 5 gives "Още 5". The share text ends in a colon, so it expects something to follow.
 */
export const people: TranslationOf<typeof english, "bg"> = {
  "members.action.message": "Съобщение",
  "members.leave.confirm_action": "Напускане",
  "members.more_count": { zero: "Още {count}", one: "Още {count}", other: "Още {count}" },
  "public_profile.edit": "Редактиране",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Споделяне",
  "public_profile.share_text": "Пишете на @{username} във Vesk:",
  "thread_settings.details": "Подробности",
  "thread_settings.members": "Участници",
  "threads.home.suggestions.hide": "Скриване на предложенията",
  "threads.home.suggestions.hide_one": "Скриване на {name}",
  "threads.home.suggestions.refresh": "Показване на други хора",
  "threads.home.suggestions.title": "Хора, които може би познавате",
};
