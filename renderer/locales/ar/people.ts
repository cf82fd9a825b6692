/*
 * Holds the Arabic text for member lists, public profiles and suggestions of people to contact.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "ar"> = {
  "members.action.message": "مراسلة",
  "members.leave.confirm_action": "مغادرة",
  "members.more_count": {
    zero: "{count} غيرهم",
    one: "{count} غيرهم",
    two: "{count} غيرهم",
    few: "{count} غيرهم",
    many: "{count} غيرهم",
    other: "{count} غيرهم",
  },
  "public_profile.edit": "تعديل",
  "public_profile.handle": "@{username}",
  "public_profile.share": "مشاركة",
  "public_profile.share_text": "تحدّث مع @{username} على Vesk:",
  "thread_settings.details": "التفاصيل",
  "thread_settings.members": "الأعضاء",
  "threads.home.suggestions.hide": "إخفاء الاقتراحات",
  "threads.home.suggestions.hide_one": "إخفاء {name}",
  "threads.home.suggestions.refresh": "إظهار أشخاص آخرين",
  "threads.home.suggestions.title": "أشخاص قد تعرفهم",
};
