/*
 * Holds the Romanian text for member lists, public profiles and suggested people, from messaging
 * or sharing to hiding a suggestion.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * "Ascunde: {name}" uses a colon so the name needs no preposition or case ending. The share text
 * also ends in a colon and reads as unfinished unless something follows it. For members, 2 gives
 * "Încă 2 membri" and 20 gives "Încă 20 de membri".
 */
export const people: TranslationOf<typeof english, "ro"> = {
  "members.action.message": "Scrie-i",
  "members.leave.confirm_action": "Ieși",
  "members.more_count": {
    zero: "Încă {count}",
    one: "Încă {count} membru",
    few: "Încă {count} membri",
    other: "Încă {count} de membri",
  },
  "public_profile.edit": "Editează",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Partajează",
  "public_profile.share_text": "Vorbește cu @{username} pe Vesk:",
  "thread_settings.details": "Detalii",
  "thread_settings.members": "Membri",
  "threads.home.suggestions.hide": "Ascunde sugestiile",
  "threads.home.suggestions.hide_one": "Ascunde: {name}",
  "threads.home.suggestions.refresh": "Afișează alte persoane",
  "threads.home.suggestions.title": "Persoane pe care poate le cunoști",
};
