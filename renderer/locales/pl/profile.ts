/*
 * Holds the Polish wording for editing one's own profile: photo, name, username and the short text
 * about oneself. Validation messages state the rule that was broken, so the user can correct the
 * entry.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * Both verb and noun change in bio_remaining: 1 gives "Pozostał 1 znak", 3 "Pozostały 3 znaki" and
 * 5 "Pozostało 5 znaków", while zero says there is no room left and prints no number. The limits
 * for names (50 characters) and usernames (4 to 30, from a to z, digits and underscores) are plain
 * text and have to agree with the checks that trigger these messages.
 */
export const profile: TranslationOf<typeof english, "pl"> = {
  "account_invites.title": "Zaproś znajomych",
  "onboarding.avatar.error.load": "Nie można otworzyć tego zdjęcia. Spróbuj z innym.",
  "onboarding.name.error.too_long": "To imię jest za długie. Może mieć do 50 znaków.",
  "profile_qr.title": "Pokaż swój kod",
  "settings.profile.bio": "O mnie",
  "settings.profile.bio_not_set": "Napisz coś o sobie",
  "settings.profile.bio_placeholder": "Co inni powinni o Tobie wiedzieć?",
  "settings.profile.bio_remaining": {
    zero: "Nie ma już miejsca na więcej znaków",
    one: "Pozostał {count} znak",
    few: "Pozostały {count} znaki",
    many: "Pozostało {count} znaków",
    other: "Pozostało {count} znaku",
  },
  "settings.profile.change_photo": "Zmień zdjęcie",
  "settings.profile.edit_bio": "Kilka słów o Tobie",
  "settings.profile.edit_handle": "Twoja nazwa użytkownika",
  "settings.profile.edit_name": "Twoje imię",
  "settings.profile.handle": "Nazwa użytkownika",
  "settings.profile.handle_available": "Dostępna",
  "settings.profile.handle_invalid":
    "Użyj od 4 do 30 liter od a do z (bez polskich znaków), cyfr i podkreśleń.",
  "settings.profile.handle_placeholder": "nazwa",
  "settings.profile.handle_reserved": "Ta nazwa użytkownika jest zastrzeżona. Wybierz inną.",
  "settings.profile.handle_taken": "Ta nazwa użytkownika jest zajęta. Wybierz inną.",
  "settings.profile.name": "Imię",
  "settings.profile.name_not_set": "Dodaj swoje imię",
  "settings.profile.photo_save_failed_message": "Zdjęcie nie zostało zapisane. Spróbuj ponownie.",
  "settings.profile.photo_uploading": "Zapisywanie zdjęcia",
};
