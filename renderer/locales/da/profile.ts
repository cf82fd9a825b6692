/*
 * Contains the Danish text for editing one's own profile: photo, name, username and bio, with
 * prompts for fields still unset and errors for values that are refused.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The rules are spelled out in the text, so they must match the checks that trigger them: a name
 * has at most 50 characters, and a username has 4 to 30, using a to z, digits and underscores,
 * which leaves out æ, ø and å. "Tegn" does not change in the plural, so only the zero form of
 * bio_remaining differs, with "Ingen" in place of the number.
 */
export const profile: TranslationOf<typeof english, "da"> = {
  "account_invites.title": "Inviter venner",
  "onboarding.avatar.error.load": "Det billede kan ikke åbnes. Prøv et andet.",
  "onboarding.name.error.too_long": "Navnet er for langt. Brug højst 50 tegn.",
  "profile_qr.title": "Vis din kode",
  "settings.profile.bio": "Bio",
  "settings.profile.bio_not_set": "Fortæl lidt om dig selv",
  "settings.profile.bio_placeholder": "Hvad skal andre vide om dig?",
  "settings.profile.bio_remaining": {
    zero: "Ingen tegn tilbage",
    one: "{count} tegn tilbage",
    other: "{count} tegn tilbage",
  },
  "settings.profile.change_photo": "Skift billede",
  "settings.profile.edit_bio": "Din bio",
  "settings.profile.edit_handle": "Dit brugernavn",
  "settings.profile.edit_name": "Dit navn",
  "settings.profile.handle": "Brugernavn",
  "settings.profile.handle_available": "Ledigt",
  "settings.profile.handle_invalid": "Brug 4 til 30 tegn: bogstaver fra a til z, tal og understregningstegn.",
  "settings.profile.handle_placeholder": "brugernavn",
  "settings.profile.handle_reserved": "Dette brugernavn er reserveret. Prøv et andet.",
  "settings.profile.handle_taken": "Dette brugernavn er optaget. Prøv et andet.",
  "settings.profile.name": "Navn",
  "settings.profile.name_not_set": "Tilføj dit navn",
  "settings.profile.photo_save_failed_message": "Dit billede blev ikke gemt. Prøv igen.",
  "settings.profile.photo_uploading": "Gemmer dit billede",
};
