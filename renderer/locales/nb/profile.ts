/*
 * Gives Bokmål text for editing a profile: name, username, photo and the short text about oneself,
 * with the reasons an entry is turned down.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The limits are part of the sentences: 50 characters for a name, 4 to 30 for a username. By that
 * rule "abc" is too short, while "abc_1" fits. The remaining count repeats "tegn igjen" for one
 * and other because "tegn" does not change, and zero says "Ingen" instead of a number.
 */
export const profile: TranslationOf<typeof english, "nb"> = {
  "account_invites.title": "Inviter venner",
  "onboarding.avatar.error.load": "Kunne ikke åpne bildet. Prøv et annet.",
  "onboarding.name.error.too_long": "Navnet er for langt. Bruk opptil 50 tegn.",
  "profile_qr.title": "Vis koden din",
  "settings.profile.bio": "Om deg",
  "settings.profile.bio_not_set": "Fortell litt om deg selv",
  "settings.profile.bio_placeholder": "Hva bør andre vite om deg?",
  "settings.profile.bio_remaining": {
    zero: "Ingen tegn igjen",
    one: "{count} tegn igjen",
    other: "{count} tegn igjen",
  },
  "settings.profile.change_photo": "Bytt bilde",
  "settings.profile.edit_bio": "Om deg",
  "settings.profile.edit_handle": "Brukernavnet ditt",
  "settings.profile.edit_name": "Navnet ditt",
  "settings.profile.handle": "Brukernavn",
  "settings.profile.handle_available": "Ledig",
  "settings.profile.handle_invalid": "Bruk 4 til 30 bokstaver fra a til z, tall og understreker.",
  "settings.profile.handle_placeholder": "brukernavn",
  "settings.profile.handle_reserved": "Dette brukernavnet er reservert. Prøv et annet.",
  "settings.profile.handle_taken": "Dette brukernavnet er opptatt. Prøv et annet.",
  "settings.profile.name": "Navn",
  "settings.profile.name_not_set": "Legg til navnet ditt",
  "settings.profile.photo_save_failed_message": "Kunne ikke lagre bildet. Prøv igjen.",
  "settings.profile.photo_uploading": "Lagrer bildet",
};
