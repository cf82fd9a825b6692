/*
 * Gives German wording for people: member lists, public profiles with their handle, and
 * suggestions of people the user may know.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * "weiteres" is neuter to match "Mitglied", so 1 gives "1 weiteres" and 4 gives "4 weitere". The @
 * belongs to the text, not to {username}. The share text ends in a colon, leaving room for
 * something to follow.
 */
export const people: TranslationOf<typeof english, "de"> = {
  "members.action.message": "Schreiben",
  "members.leave.confirm_action": "Verlassen",
  "members.more_count": { zero: "{count} weitere", one: "{count} weiteres", other: "{count} weitere" },
  "public_profile.edit": "Bearbeiten",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Teilen",
  "public_profile.share_text": "Chatte mit @{username} auf Vesk:",
  "thread_settings.details": "Details",
  "thread_settings.members": "Mitglieder",
  "threads.home.suggestions.hide": "Vorschläge ausblenden",
  "threads.home.suggestions.hide_one": "{name} ausblenden",
  "threads.home.suggestions.refresh": "Andere Personen zeigen",
  "threads.home.suggestions.title": "Vielleicht kennst du …",
};
