/*
 * Holds the Arabic texts for the app icon and appearance settings, covering theme, density,
 * replies and time format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * "settings.appearance.compact" and "settings.appearance.regular" are feminine because both the
 * chat list and the messages, which each have a detail text for these two choices, take feminine
 * adjectives in Arabic. A masculine form would agree with neither. The "always" choice for replies
 * names its scope, "in all conversations", to match the "in groups" choice beside it.
 */
export const appearance: TranslationOf<typeof english, "ar"> = {
  "settings.app_icon.dark": "داكن",
  "settings.app_icon.default": "افتراضي",
  "settings.app_icon.footbridge": "الجسر",
  "settings.app_icon.haystacks": "أكوام القش",
  "settings.app_icon.inverted": "معكوس",
  "settings.app_icon.parliament": "البرلمان",
  "settings.app_icon.title": "أيقونة التطبيق",
  "settings.app_icon.water_lilies": "زنابق الماء",
  "settings.appearance.chat_list": "قائمة المحادثات",
  "settings.appearance.chat_list.compact_detail": "محادثات أكثر بنظرة واحدة",
  "settings.appearance.chat_list.regular_detail": "مع آخر رسالة",
  "settings.appearance.compact": "مدمجة",
  "settings.appearance.hide_replies": "إبقاء الردود خارج المحادثة",
  "settings.appearance.hide_replies.always": "في كل المحادثات",
  "settings.appearance.hide_replies.groups": "في المجموعات",
  "settings.appearance.hide_replies.never": "أبدًا",
  "settings.appearance.messages": "الرسائل",
  "settings.appearance.messages.compact_detail": "أسطر بسيطة على جانب واحد",
  "settings.appearance.messages.regular_detail": "فقاعات على الجانبين",
  "settings.appearance.regular": "عادية",
  "settings.appearance.theme": "السمة",
  "settings.appearance.time_format": "تنسيق الوقت",
  "settings.appearance.time_format.12_hour": "12 ساعة",
  "settings.appearance.time_format.24_hour": "24 ساعة",
};
