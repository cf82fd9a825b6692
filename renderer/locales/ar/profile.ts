/*
 * Provides the Arabic text for editing a profile: photo, name, bio and username, with their empty
 * states and validation messages. The name limit of 50 and the username range of 4 to 30 are
 * written into the strings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * In bio_remaining the verb changes along with the noun, so each form is a whole sentence: 0, 1
 * and 2 need no numeral, 5 gives "بقيت 5 أحرف" and 20 gives "بقي 20 حرفًا". The username
 * placeholder stays in Latin letters, in line with the a to z rule in handle_invalid.
 */
export const profile: TranslationOf<typeof english, "ar"> = {
  "account_invites.title": "دعوة الأصدقاء",
  "onboarding.avatar.error.load": "يتعذّر فتح هذه الصورة. جرّب صورة أخرى.",
  "onboarding.name.error.too_long": "هذا الاسم طويل جدًا. الحد الأقصى 50 حرفًا.",
  "profile_qr.title": "إظهار رمزك",
  "settings.profile.bio": "نبذة",
  "settings.profile.bio_not_set": "قل شيئًا عن نفسك",
  "settings.profile.bio_placeholder": "ما الذي ينبغي أن يعرفه الآخرون عنك؟",
  "settings.profile.bio_remaining": {
    zero: "لم يبقَ أي حرف",
    one: "بقي حرف واحد",
    two: "بقي حرفان",
    few: "بقيت {count} أحرف",
    many: "بقي {count} حرفًا",
    other: "بقي {count} حرف",
  },
  "settings.profile.change_photo": "تغيير الصورة",
  "settings.profile.edit_bio": "نبذتك",
  "settings.profile.edit_handle": "اسم المستخدم",
  "settings.profile.edit_name": "اسمك",
  "settings.profile.handle": "اسم المستخدم",
  "settings.profile.handle_available": "متاح",
  "settings.profile.handle_invalid": "استخدم من 4 إلى 30 حرفًا من a إلى z أو رقمًا أو شرطة سفلية.",
  "settings.profile.handle_placeholder": "username",
  "settings.profile.handle_reserved": "اسم المستخدم هذا محجوز. جرّب اسمًا آخر.",
  "settings.profile.handle_taken": "اسم المستخدم هذا مأخوذ. جرّب اسمًا آخر.",
  "settings.profile.name": "الاسم",
  "settings.profile.name_not_set": "أضف اسمك",
  "settings.profile.photo_save_failed_message": "لم تُحفظ صورتك. حاول مجددًا.",
  "settings.profile.photo_uploading": "جارٍ حفظ صورتك",
};
