import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

export const profile: TranslationOf<typeof english, "fr"> = {
  "account_invites.title": "Inviter des amis",
  "onboarding.avatar.error.load": "Impossible d’ouvrir cette photo. Essaies-en une autre.",
  "onboarding.name.error.too_long": "Ce nom est trop long. Utilise 50 caractères au maximum.",
  "profile_qr.title": "Montrer ton code",
  "settings.profile.bio": "Bio",
  "settings.profile.bio_not_set": "Dis quelque chose sur toi",
  "settings.profile.bio_placeholder": "Que devraient savoir les autres à ton sujet ?",
  "settings.profile.bio_remaining": {
    zero: "Plus aucun caractère",
    one: "Il reste {count} caractère",
    many: "Il reste {count} caractères",
    other: "Il reste {count} caractères",
  },
  "settings.profile.change_photo": "Changer de photo",
  "settings.profile.edit_bio": "Ta bio",
  "settings.profile.edit_handle": "Ton nom d’utilisateur",
  "settings.profile.edit_name": "Ton nom",
  "settings.profile.handle": "Nom d’utilisateur",
  "settings.profile.handle_available": "Disponible",
  "settings.profile.handle_invalid":
    "Utilise de 4 à 30 caractères\u00a0: lettres de a à z, chiffres et tirets bas.",
  "settings.profile.handle_placeholder": "nom_utilisateur",
  "settings.profile.handle_reserved": "Ce nom d’utilisateur est réservé. Essaies-en un autre.",
  "settings.profile.handle_taken": "Ce nom d’utilisateur est déjà pris. Essaies-en un autre.",
  "settings.profile.name": "Nom",
  "settings.profile.name_not_set": "Ajoute ton nom",
  "settings.profile.photo_save_failed_message": "Ta photo n’a pas été enregistrée. Réessaie.",
  "settings.profile.photo_uploading": "Enregistrement de ta photo",
};
