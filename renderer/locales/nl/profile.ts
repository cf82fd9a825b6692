/*
 * Supplies the Dutch wording for editing a profile: name, photo, bio and username, plus the error
 * texts for each. It is plain data with no logic, typed against the English `profile` catalogue
 * through `TranslationOf`. Both imports are type-only, so loading this module does not load the
 * English text.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * `settings.profile.bio_remaining` changes both noun and sentence with the count: 0 gives "Geen
 * tekens meer over", 1 gives "Nog 1 teken over" and 12 gives "Nog 12 tekens over". The zero form
 * leaves `{count}` out on purpose of grammar, since "Geen" already says it. The limits of 50
 * characters for a name and 4 to 30 for a username are written into the sentences rather than
 * passed as slots, so a change to either limit needs an edit here too.
 */
export const profile: TranslationOf<typeof english, "nl"> = {
  "account_invites.title": "Vrienden uitnodigen",
  "onboarding.avatar.error.load": "Die foto kan niet worden geopend. Probeer een andere.",
  "onboarding.name.error.too_long": "Die naam is te lang. Gebruik maximaal 50 tekens.",
  "profile_qr.title": "Laat je code zien",
  "settings.profile.bio": "Bio",
  "settings.profile.bio_not_set": "Vertel iets over jezelf",
  "settings.profile.bio_placeholder": "Wat mogen anderen over je weten?",
  "settings.profile.bio_remaining": {
    zero: "Geen tekens meer over",
    one: "Nog {count} teken over",
    other: "Nog {count} tekens over",
  },
  "settings.profile.change_photo": "Foto wijzigen",
  "settings.profile.edit_bio": "Je bio",
  "settings.profile.edit_handle": "Je gebruikersnaam",
  "settings.profile.edit_name": "Je naam",
  "settings.profile.handle": "Gebruikersnaam",
  "settings.profile.handle_available": "Beschikbaar",
  "settings.profile.handle_invalid":
    "Gebruik 4 tot 30 tekens: letters van a tot z, cijfers en onderstrepingstekens.",
  "settings.profile.handle_placeholder": "gebruikersnaam",
  "settings.profile.handle_reserved": "Deze gebruikersnaam is gereserveerd. Probeer een andere.",
  "settings.profile.handle_taken": "Deze gebruikersnaam is al bezet. Probeer een andere.",
  "settings.profile.name": "Naam",
  "settings.profile.name_not_set": "Voeg je naam toe",
  "settings.profile.photo_save_failed_message": "Je foto is niet opgeslagen. Probeer het opnieuw.",
  "settings.profile.photo_uploading": "Je foto wordt opgeslagen",
};
