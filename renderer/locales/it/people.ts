/*
 * Italian text for member lists, leaving a chat, sharing a public profile and suggested people to
 * write to.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * share_text ends in a colon because something is meant to follow it, such as the profile's
 * address. hide removes the suggestions as a group, whereas hide_one names a single person through
 * {name}.
 */
export const people: TranslationOf<typeof english, "it"> = {
  "members.action.message": "Scrivi",
  "members.leave.confirm_action": "Abbandona",
  "members.more_count": {
    zero: "Altri {count}",
    one: "altro {count}",
    many: "altri {count}",
    other: "altri {count}",
  },
  "public_profile.edit": "Modifica",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Condividi",
  "public_profile.share_text": "Chatta con @{username} su Vesk:",
  "thread_settings.details": "Dettagli",
  "thread_settings.members": "Membri",
  "threads.home.suggestions.hide": "Nascondi suggerimenti",
  "threads.home.suggestions.hide_one": "Nascondi {name}",
  "threads.home.suggestions.refresh": "Mostra altre persone",
  "threads.home.suggestions.title": "Persone che potresti conoscere",
};
