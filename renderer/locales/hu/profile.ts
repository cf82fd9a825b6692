/*
 * Supplies the Hungarian texts for editing one's own profile: photo, name, username and bio, with
 * the checks reported while typing. Empty fields get an invitation to fill them in, such as "Add
 * meg a nevedet", instead of a bare "not set".
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The bio counter shows what is left, not what is used: 12 gives "Még 12 karakter" and 0 says that
 * no characters remain. The 50-character name limit and the username rule of 4–30 letters a–z,
 * digits and underscores are written out here, so they must be updated by hand along with the
 * validation.
 */
export const profile: TranslationOf<typeof english, "hu"> = {
  "account_invites.title": "Barátok meghívása",
  "onboarding.avatar.error.load": "Ezt a fotót nem lehet megnyitni. Próbáld egy másikkal.",
  "onboarding.name.error.too_long": "Ez a név túl hosszú. Legfeljebb 50 karakter lehet.",
  "profile_qr.title": "A kódod megjelenítése",
  "settings.profile.bio": "Bemutatkozás",
  "settings.profile.bio_not_set": "Mesélj magadról",
  "settings.profile.bio_placeholder": "Mit tudjanak rólad mások?",
  "settings.profile.bio_remaining": {
    zero: "Nem maradt több karakter",
    one: "Még {count} karakter",
    other: "Még {count} karakter",
  },
  "settings.profile.change_photo": "Fotó cseréje",
  "settings.profile.edit_bio": "A bemutatkozásod",
  "settings.profile.edit_handle": "A felhasználóneved",
  "settings.profile.edit_name": "A neved",
  "settings.profile.handle": "Felhasználónév",
  "settings.profile.handle_available": "Szabad",
  "settings.profile.handle_invalid": "4–30 betűt (a–z), számot és aláhúzásjelet használj.",
  "settings.profile.handle_placeholder": "felhasználónév",
  "settings.profile.handle_reserved": "Ez a felhasználónév fenntartott. Próbáld egy másikkal.",
  "settings.profile.handle_taken": "Ez a felhasználónév foglalt. Próbáld egy másikkal.",
  "settings.profile.name": "Név",
  "settings.profile.name_not_set": "Add meg a nevedet",
  "settings.profile.photo_save_failed_message": "Nem sikerült menteni a fotódat. Próbáld újra.",
  "settings.profile.photo_uploading": "A fotód mentése",
};
