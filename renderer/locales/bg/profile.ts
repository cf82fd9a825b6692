/*
 * Gives the Bulgarian wording for editing a profile: photo, name, username and bio, along with the
 * messages shown when a value is refused. Entries are plain strings except the bio counter, which
 * carries one text per plural form.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * In the bio counter both verb and noun change: 1 gives "Остава 1 знак", 5 gives "Остават 5
 * знака", and the zero form drops {count} altogether. The limits of 50 characters for a name and 4
 * to 30 for a username are written into the sentences, not passed in, so they must be edited by
 * hand if the limits change.
 */
export const profile: TranslationOf<typeof english, "bg"> = {
  "account_invites.title": "Поканване на приятели",
  "onboarding.avatar.error.load": "Тази снимка не може да се отвори. Опитайте с друга.",
  "onboarding.name.error.too_long": "Това име е твърде дълго. Използвайте до 50 знака.",
  "profile_qr.title": "Показване на кода ви",
  "settings.profile.bio": "За мен",
  "settings.profile.bio_not_set": "Кажете нещо за себе си",
  "settings.profile.bio_placeholder": "Какво да знаят другите за вас?",
  "settings.profile.bio_remaining": {
    zero: "Не остават знаци",
    one: "Остава {count} знак",
    other: "Остават {count} знака",
  },
  "settings.profile.change_photo": "Смяна на снимката",
  "settings.profile.edit_bio": "Няколко думи за вас",
  "settings.profile.edit_handle": "Вашето потребителско име",
  "settings.profile.edit_name": "Вашето име",
  "settings.profile.handle": "Потребителско име",
  "settings.profile.handle_available": "Свободно",
  "settings.profile.handle_invalid":
    "Използвайте от 4 до 30 латински букви (от a до z), цифри и долни черти.",
  "settings.profile.handle_placeholder": "username",
  "settings.profile.handle_reserved": "Това потребителско име е запазено. Опитайте с друго.",
  "settings.profile.handle_taken": "Това потребителско име е заето. Опитайте с друго.",
  "settings.profile.name": "Име",
  "settings.profile.name_not_set": "Добавете името си",
  "settings.profile.photo_save_failed_message": "Снимката ви не е запазена. Опитайте отново.",
  "settings.profile.photo_uploading": "Снимката ви се запазва",
};
