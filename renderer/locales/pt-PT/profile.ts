/*
 * Provides the European Portuguese text for editing one's own profile: photo, name, username, bio
 * and the code to show others. Two input limits appear here as plain words, not as slots, so they
 * do not follow a change made to the validation rules elsewhere.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The username hint spells out 4 to 30 unaccented letters, digits and underscores, and the name
 * error spells out 50 characters; each needs editing by hand when its limit moves. For the
 * remaining bio length, 1 gives "1 carácter restante" and 12 gives "12 caracteres restantes". The
 * zero form is a full phrase without {count}, so no digit appears in it.
 */
export const profile: TranslationOf<typeof english, "pt-PT"> = {
  "account_invites.title": "Convidar amigos",
  "onboarding.avatar.error.load": "Não é possível abrir essa fotografia. Experimenta outra.",
  "onboarding.name.error.too_long": "Esse nome é demasiado longo. Usa até 50 caracteres.",
  "profile_qr.title": "Mostrar o teu código",
  "settings.profile.bio": "Bio",
  "settings.profile.bio_not_set": "Diz algo sobre ti",
  "settings.profile.bio_placeholder": "O que devem as outras pessoas saber sobre ti?",
  "settings.profile.bio_remaining": {
    zero: "Nenhum carácter restante",
    one: "{count} carácter restante",
    many: "{count} caracteres restantes",
    other: "{count} caracteres restantes",
  },
  "settings.profile.change_photo": "Mudar fotografia",
  "settings.profile.edit_bio": "A tua bio",
  "settings.profile.edit_handle": "O teu nome de utilizador",
  "settings.profile.edit_name": "O teu nome",
  "settings.profile.handle": "Nome de utilizador",
  "settings.profile.handle_available": "Disponível",
  "settings.profile.handle_invalid": "Usa de 4 a 30 letras sem acentos (a-z), números e traços inferiores.",
  "settings.profile.handle_placeholder": "nomedeutilizador",
  "settings.profile.handle_reserved": "Este nome de utilizador está reservado. Experimenta outro.",
  "settings.profile.handle_taken": "Este nome de utilizador já está a ser usado. Experimenta outro.",
  "settings.profile.name": "Nome",
  "settings.profile.name_not_set": "Adiciona o teu nome",
  "settings.profile.photo_save_failed_message": "A tua fotografia não foi guardada. Tenta novamente.",
  "settings.profile.photo_uploading": "A guardar a tua fotografia",
};
