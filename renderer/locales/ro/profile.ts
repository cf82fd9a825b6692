/*
 * Provides the Romanian text for editing one's own profile: photo, name, username and the short
 * description. Username messages tell apart a badly formed name, a reserved one and one already in
 * use, since the first needs a correction and the others a different choice.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The username placeholder satisfies the rule quoted beside it: 18 characters, within 4 to 30,
 * using plain letters and underscores, so a replacement must avoid diacritics and spaces. The
 * remaining-characters text drops the number at zero; 19 gives "Mai ai 19 caractere" and 20 gives
 * "Mai ai 20 de caractere".
 */
export const profile: TranslationOf<typeof english, "ro"> = {
  "account_invites.title": "Invită prieteni",
  "onboarding.avatar.error.load": "Fotografia nu se poate deschide. Încearcă alta.",
  "onboarding.name.error.too_long": "Numele este prea lung. Folosește cel mult 50 de caractere.",
  "profile_qr.title": "Arată-ți codul",
  "settings.profile.bio": "Despre tine",
  "settings.profile.bio_not_set": "Spune ceva despre tine",
  "settings.profile.bio_placeholder": "Ce ar trebui să știe ceilalți despre tine?",
  "settings.profile.bio_remaining": {
    zero: "Nu mai ai niciun caracter",
    one: "Mai ai {count} caracter",
    few: "Mai ai {count} caractere",
    other: "Mai ai {count} de caractere",
  },
  "settings.profile.change_photo": "Schimbă fotografia",
  "settings.profile.edit_bio": "Despre tine",
  "settings.profile.edit_handle": "Numele tău de utilizator",
  "settings.profile.edit_name": "Numele tău",
  "settings.profile.handle": "Nume de utilizator",
  "settings.profile.handle_available": "Disponibil",
  "settings.profile.handle_invalid":
    "Folosește între 4 și 30 de litere de la a la z, cifre și caractere de subliniere.",
  "settings.profile.handle_placeholder": "nume_de_utilizator",
  "settings.profile.handle_reserved": "Acest nume de utilizator este rezervat. Încearcă altul.",
  "settings.profile.handle_taken": "Acest nume de utilizator este deja folosit. Încearcă altul.",
  "settings.profile.name": "Nume",
  "settings.profile.name_not_set": "Adaugă-ți numele",
  "settings.profile.photo_save_failed_message": "Fotografia ta nu a fost salvată. Încearcă din nou.",
  "settings.profile.photo_uploading": "Se salvează fotografia",
};
