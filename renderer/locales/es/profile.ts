/*
 * Provides the Spanish text for editing one's own profile: name, username, biography and photo.
 * Each username result has its own message, so the user can tell a badly formed name from one that
 * is reserved or already taken. The load error for a photo and the length error for a name keep an
 * onboarding prefix although they are grouped here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * Limits appear as literal numbers: 50 characters for a name, 4 to 30 for a username. They do not
 * follow the validation, so both have to change together. In bio_remaining the verb agrees with
 * the count, "Queda 1 carácter" but "Quedan 12 caracteres", and zero replaces the number with a
 * sentence saying none are left.
 */
export const profile: TranslationOf<typeof english, "es"> = {
  "account_invites.title": "Invitar a amigos",
  "onboarding.avatar.error.load": "Esa foto no se puede abrir. Prueba con otra.",
  "onboarding.name.error.too_long": "Ese nombre es demasiado largo. Usa 50 caracteres como máximo.",
  "profile_qr.title": "Mostrar tu código",
  "settings.profile.bio": "Biografía",
  "settings.profile.bio_not_set": "Cuenta algo sobre ti",
  "settings.profile.bio_placeholder": "¿Qué deberían saber de ti los demás?",
  "settings.profile.bio_remaining": {
    zero: "No quedan caracteres",
    one: "Queda {count} carácter",
    many: "Quedan {count} caracteres",
    other: "Quedan {count} caracteres",
  },
  "settings.profile.change_photo": "Cambiar foto",
  "settings.profile.edit_bio": "Tu biografía",
  "settings.profile.edit_handle": "Tu nombre de usuario",
  "settings.profile.edit_name": "Tu nombre",
  "settings.profile.handle": "Nombre de usuario",
  "settings.profile.handle_available": "Disponible",
  "settings.profile.handle_invalid": "Usa de 4 a 30 letras (a-z, sin tildes ni ñ), números y guiones bajos.",
  "settings.profile.handle_placeholder": "usuario",
  "settings.profile.handle_reserved": "Este nombre de usuario está reservado. Prueba con otro.",
  "settings.profile.handle_taken": "Este nombre de usuario ya está en uso. Prueba con otro.",
  "settings.profile.name": "Nombre",
  "settings.profile.name_not_set": "Añade tu nombre",
  "settings.profile.photo_save_failed_message": "Tu foto no se ha guardado. Inténtalo de nuevo.",
  "settings.profile.photo_uploading": "Guardando tu foto",
};
