/*
 * Supplies the Latin American Spanish texts for editing a profile: name, username, biography and
 * photo. Username problems are split into invalid, reserved and taken, since only the first is
 * solved by following the character rules.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The remaining-characters text changes its verb as well as its noun: 1 gives "Te queda 1
 * carácter" and 12 gives "Te quedan 12 caracteres", where the accent also disappears. The limits
 * of 50 characters for a name and 4 to 30 for a username are written out here and must follow the
 * rules they describe. The note about ñ and accents matters to Spanish speakers, who might count
 * those as ordinary letters.
 */
export const profile: TranslationOf<typeof english, "es-419"> = {
  "account_invites.title": "Invitar amigos",
  "onboarding.avatar.error.load": "No se puede abrir esa foto. Prueba con otra.",
  "onboarding.name.error.too_long": "Ese nombre es demasiado largo. Usa hasta 50 caracteres.",
  "profile_qr.title": "Mostrar tu código",
  "settings.profile.bio": "Biografía",
  "settings.profile.bio_not_set": "Cuenta algo sobre ti",
  "settings.profile.bio_placeholder": "¿Qué deberían saber de ti los demás?",
  "settings.profile.bio_remaining": {
    zero: "No te quedan caracteres",
    one: "Te queda {count} carácter",
    many: "Te quedan {count} caracteres",
    other: "Te quedan {count} caracteres",
  },
  "settings.profile.change_photo": "Cambiar foto",
  "settings.profile.edit_bio": "Tu biografía",
  "settings.profile.edit_handle": "Tu nombre de usuario",
  "settings.profile.edit_name": "Tu nombre",
  "settings.profile.handle": "Nombre de usuario",
  "settings.profile.handle_available": "Disponible",
  "settings.profile.handle_invalid":
    "Usa de 4 a 30 letras de la a a la z (sin ñ ni acentos), números y guiones bajos.",
  "settings.profile.handle_placeholder": "usuario",
  "settings.profile.handle_reserved": "Este nombre de usuario está reservado. Prueba con otro.",
  "settings.profile.handle_taken": "Este nombre de usuario ya está en uso. Prueba con otro.",
  "settings.profile.name": "Nombre",
  "settings.profile.name_not_set": "Agrega tu nombre",
  "settings.profile.photo_save_failed_message": "Tu foto no se guardó. Vuelve a intentarlo.",
  "settings.profile.photo_uploading": "Guardando tu foto",
};
