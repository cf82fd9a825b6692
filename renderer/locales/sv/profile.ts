import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

export const profile: TranslationOf<typeof english, "sv"> = {
  "account_invites.title": "Bjud in vänner",
  "onboarding.avatar.error.load": "Det går inte att öppna bilden. Prova en annan.",
  "onboarding.name.error.too_long": "Namnet är för långt. Använd högst 50 tecken.",
  "profile_qr.title": "Visa din kod",
  "settings.profile.bio": "Presentation",
  "settings.profile.bio_not_set": "Berätta något om dig själv",
  "settings.profile.bio_placeholder": "Vad vill du att andra ska veta om dig?",
  "settings.profile.bio_remaining": {
    zero: "Inga tecken kvar",
    one: "{count} tecken kvar",
    other: "{count} tecken kvar",
  },
  "settings.profile.change_photo": "Byt bild",
  "settings.profile.edit_bio": "Din presentation",
  "settings.profile.edit_handle": "Ditt användarnamn",
  "settings.profile.edit_name": "Ditt namn",
  "settings.profile.handle": "Användarnamn",
  "settings.profile.handle_available": "Ledigt",
  "settings.profile.handle_invalid": "Använd 4 till 30 bokstäver från a till z, siffror och understreck.",
  "settings.profile.handle_placeholder": "användarnamn",
  "settings.profile.handle_reserved": "Användarnamnet är reserverat. Prova ett annat.",
  "settings.profile.handle_taken": "Användarnamnet är upptaget. Prova ett annat.",
  "settings.profile.name": "Namn",
  "settings.profile.name_not_set": "Lägg till ditt namn",
  "settings.profile.photo_save_failed_message": "Det gick inte att spara bilden. Försök igen.",
  "settings.profile.photo_uploading": "Sparar din bild",
};
