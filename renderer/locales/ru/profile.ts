/*
 * Gives the Russian text for editing a photo, name, handle and bio, plus a few neighbouring
 * onboarding and invitation strings. The English catalogue is imported as a type, so it shapes the
 * check without being loaded from here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * Russian counts pick the noun ending and the verb: 1 and 21 take "Остался … символ", 3 takes
 * "символа", 5 and 11 take "символов", and fractions fall under other. The zero form drops the
 * number. The limits 50, 4 and 30 are typed into the sentences, so they do not follow a changed
 * limit.
 */
export const profile: TranslationOf<typeof english, "ru"> = {
  "account_invites.title": "Пригласить друзей",
  "onboarding.avatar.error.load": "Это фото не открывается. Попробуй другое.",
  "onboarding.name.error.too_long": "Имя слишком длинное. Уложись в 50 символов.",
  "profile_qr.title": "Показать свой код",
  "settings.profile.bio": "О себе",
  "settings.profile.bio_not_set": "Расскажи немного о себе",
  "settings.profile.bio_placeholder": "Что другим стоит о тебе знать?",
  "settings.profile.bio_remaining": {
    zero: "Символов не осталось",
    one: "Остался {count} символ",
    few: "Осталось {count} символа",
    many: "Осталось {count} символов",
    other: "Осталось {count} символа",
  },
  "settings.profile.change_photo": "Изменить фото",
  "settings.profile.edit_bio": "О себе",
  "settings.profile.edit_handle": "Твоё имя пользователя",
  "settings.profile.edit_name": "Твоё имя",
  "settings.profile.handle": "Имя пользователя",
  "settings.profile.handle_available": "Свободно",
  "settings.profile.handle_invalid":
    "Используй от 4 до 30 символов: латинские буквы от a до z, цифры и знаки подчёркивания.",
  "settings.profile.handle_placeholder": "username",
  "settings.profile.handle_reserved": "Это имя пользователя зарезервировано. Попробуй другое.",
  "settings.profile.handle_taken": "Это имя пользователя занято. Попробуй другое.",
  "settings.profile.name": "Имя",
  "settings.profile.name_not_set": "Добавь своё имя",
  "settings.profile.photo_save_failed_message": "Фото не сохранилось. Попробуй ещё раз.",
  "settings.profile.photo_uploading": "Сохраняем фото",
};
