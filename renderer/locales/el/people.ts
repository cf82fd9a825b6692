/*
 * Supplies the Greek wording for member lists, the public profile, thread details and the
 * suggestions of people on the home view. The table is typed against its English counterpart
 * through TranslationOf with the locale "el". Both imports are type-only, so they vanish at run
 * time and loading the Greek text does not pull in the English table.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "el"> = {
  "members.action.message": "Μήνυμα",
  "members.leave.confirm_action": "Αποχώρηση",
  "members.more_count": { zero: "{count} ακόμη", one: "{count} ακόμη", other: "{count} ακόμη" },
  "public_profile.edit": "Επεξεργασία",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Κοινή χρήση",
  "public_profile.share_text": "Μίλα με @{username} στο Vesk:",
  "thread_settings.details": "Λεπτομέρειες",
  "thread_settings.members": "Μέλη",
  "threads.home.suggestions.hide": "Απόκρυψη προτάσεων",
  "threads.home.suggestions.hide_one": "Απόκρυψη: {name}",
  "threads.home.suggestions.refresh": "Εμφάνιση άλλων ατόμων",
  "threads.home.suggestions.title": "Άτομα που ίσως γνωρίζεις",
};
