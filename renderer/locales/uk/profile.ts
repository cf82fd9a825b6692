import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

export const profile: TranslationOf<typeof english, "uk"> = {
  "account_invites.title": "Запросити друзів",
  "onboarding.avatar.error.load": "Це фото не відкривається. Спробуй інше.",
  "onboarding.name.error.too_long": "Ім’я задовге. Можна до 50 символів.",
  "profile_qr.title": "Показати свій код",
  "settings.profile.bio": "Про себе",
  "settings.profile.bio_not_set": "Розкажи щось про себе",
  "settings.profile.bio_placeholder": "Що іншим варто про тебе знати?",
  "settings.profile.bio_remaining": {
    zero: "Символів не залишилося",
    one: "Залишився {count} символ",
    few: "Залишилося {count} символи",
    many: "Залишилося {count} символів",
    other: "Залишилося {count} символу",
  },
  "settings.profile.change_photo": "Змінити фото",
  "settings.profile.edit_bio": "Про себе",
  "settings.profile.edit_handle": "Твоє ім’я користувача",
  "settings.profile.edit_name": "Твоє ім’я",
  "settings.profile.handle": "Ім’я користувача",
  "settings.profile.handle_available": "Вільне",
  "settings.profile.handle_invalid": "Від 4 до 30 латинських літер від a до z, цифр і знаків підкреслення.",
  "settings.profile.handle_placeholder": "username",
  "settings.profile.handle_reserved": "Це ім’я користувача зарезервоване. Спробуй інше.",
  "settings.profile.handle_taken": "Це ім’я користувача зайняте. Спробуй інше.",
  "settings.profile.name": "Ім’я",
  "settings.profile.name_not_set": "Додай своє ім’я",
  "settings.profile.photo_save_failed_message": "Фото не збережено. Спробуй ще раз.",
  "settings.profile.photo_uploading": "Зберігаємо фото",
};
