/*
 * Italian text for editing one's profile: name, username, bio and photo, with the messages shown
 * when a value is refused.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The limits are spelled out in the sentences, 50 characters for a name and 4 to 30 for a
 * username, so they must change together with the checks they describe. The sample nomeutente
 * obeys the username rule itself: ten plain letters and no space. Invalid, reserved and taken stay
 * separate because the first calls for different characters and the others for a different name.
 * In bio_remaining both noun and participle inflect: 1 gives «1 carattere rimasto», 20 gives «20
 * caratteri rimasti».
 */
export const profile: TranslationOf<typeof english, "it"> = {
  "account_invites.title": "Invita amici",
  "onboarding.avatar.error.load": "Impossibile aprire questa foto. Provane un’altra.",
  "onboarding.name.error.too_long": "Il nome è troppo lungo. Usa al massimo 50 caratteri.",
  "profile_qr.title": "Mostra il tuo codice",
  "settings.profile.bio": "Bio",
  "settings.profile.bio_not_set": "Racconta qualcosa di te",
  "settings.profile.bio_placeholder": "Che cosa dovrebbero sapere di te gli altri?",
  "settings.profile.bio_remaining": {
    zero: "Nessun carattere rimasto",
    one: "{count} carattere rimasto",
    many: "{count} caratteri rimasti",
    other: "{count} caratteri rimasti",
  },
  "settings.profile.change_photo": "Cambia foto",
  "settings.profile.edit_bio": "La tua bio",
  "settings.profile.edit_handle": "Il tuo nome utente",
  "settings.profile.edit_name": "Il tuo nome",
  "settings.profile.handle": "Nome utente",
  "settings.profile.handle_available": "Disponibile",
  "settings.profile.handle_invalid":
    "Usa da 4 a 30 caratteri: lettere dalla a alla z, numeri e trattini bassi.",
  "settings.profile.handle_placeholder": "nomeutente",
  "settings.profile.handle_reserved": "Questo nome utente è riservato. Provane un altro.",
  "settings.profile.handle_taken": "Questo nome utente è già in uso. Provane un altro.",
  "settings.profile.name": "Nome",
  "settings.profile.name_not_set": "Aggiungi il tuo nome",
  "settings.profile.photo_save_failed_message": "La tua foto non è stata salvata. Riprova.",
  "settings.profile.photo_uploading": "Salvataggio della foto",
};
