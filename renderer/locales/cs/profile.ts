/*
 * Supplies the Czech text for editing a profile: photo, name, username and bio, with the
 * validation messages for each field's input.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The 50-character name limit and the 4 to 30 characters for usernames are part of the wording, so
 * keep them equal to the enforced rules. In bio_remaining the verb changes as well as the noun:
 * “Zbývá 1 znak”, “Zbývají 3 znaky”, “Zbývá 5 znaků”. Invalid, reserved and taken usernames have
 * separate texts because only the first is cured by changing the format.
 */
export const profile: TranslationOf<typeof english, "cs"> = {
  "account_invites.title": "Pozvat přátele",
  "onboarding.avatar.error.load": "Tuto fotku nejde otevřít. Zkuste jinou.",
  "onboarding.name.error.too_long": "Jméno je příliš dlouhé. Může mít nejvýš 50 znaků.",
  "profile_qr.title": "Ukázat svůj kód",
  "settings.profile.bio": "O mně",
  "settings.profile.bio_not_set": "Řekněte o sobě něco",
  "settings.profile.bio_placeholder": "Co by o vás měli ostatní vědět?",
  "settings.profile.bio_remaining": {
    zero: "Nezbývají žádné znaky",
    one: "Zbývá {count} znak",
    few: "Zbývají {count} znaky",
    many: "Zbývá {count} znaku",
    other: "Zbývá {count} znaků",
  },
  "settings.profile.change_photo": "Změnit fotku",
  "settings.profile.edit_bio": "O mně",
  "settings.profile.edit_handle": "Vaše uživatelské jméno",
  "settings.profile.edit_name": "Vaše jméno",
  "settings.profile.handle": "Uživatelské jméno",
  "settings.profile.handle_available": "Volné",
  "settings.profile.handle_invalid":
    "Použijte 4 až 30 znaků: písmena a–z bez diakritiky, číslice a podtržítka.",
  "settings.profile.handle_placeholder": "uživatelské jméno",
  "settings.profile.handle_reserved": "Toto uživatelské jméno je vyhrazené. Zkuste jiné.",
  "settings.profile.handle_taken": "Toto uživatelské jméno je obsazené. Zkuste jiné.",
  "settings.profile.name": "Jméno",
  "settings.profile.name_not_set": "Přidejte své jméno",
  "settings.profile.photo_save_failed_message": "Fotka se neuložila. Zkuste to znovu.",
  "settings.profile.photo_uploading": "Ukládání fotky",
};
