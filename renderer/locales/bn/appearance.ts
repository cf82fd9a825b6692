/*
 * Holds the Bengali labels for the appearance settings: app icon, list and message density, hidden
 * replies, theme and clock format. It is plain data with no slots or plural forms, so each value
 * is shown as written.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Keys are flat strings, not paths: "settings.appearance.chat_list" is a label itself and also the
 * prefix of "settings.appearance.chat_list.compact_detail", which a nested object could not
 * express. The clock options carry Bengali digits typed into the text, so number formatting does
 * not affect them.
 */
export const appearance: TranslationOf<typeof english, "bn"> = {
  "settings.app_icon.dark": "ডার্ক",
  "settings.app_icon.default": "ডিফল্ট",
  "settings.app_icon.footbridge": "সাঁকো",
  "settings.app_icon.haystacks": "খড়ের গাদা",
  "settings.app_icon.inverted": "উল্টো রং",
  "settings.app_icon.parliament": "পার্লামেন্ট",
  "settings.app_icon.title": "অ্যাপের আইকন",
  "settings.app_icon.water_lilies": "শাপলা",
  "settings.appearance.chat_list": "চ্যাটের তালিকা",
  "settings.appearance.chat_list.compact_detail": "এক নজরে আরও বেশি চ্যাট",
  "settings.appearance.chat_list.regular_detail": "সর্বশেষ মেসেজ সহ",
  "settings.appearance.compact": "আঁটসাঁট",
  "settings.appearance.hide_replies": "উত্তরগুলি চ্যাটের বাইরে রাখুন",
  "settings.appearance.hide_replies.always": "সব চ্যাটে",
  "settings.appearance.hide_replies.groups": "গ্রুপে",
  "settings.appearance.hide_replies.never": "কখনও নয়",
  "settings.appearance.messages": "মেসেজ",
  "settings.appearance.messages.compact_detail": "এক পাশে সাদামাটা লাইন",
  "settings.appearance.messages.regular_detail": "দুই পাশে বাবল",
  "settings.appearance.regular": "সাধারণ",
  "settings.appearance.theme": "থিম",
  "settings.appearance.time_format": "সময়ের ফরম্যাট",
  "settings.appearance.time_format.12_hour": "১২-ঘণ্টা",
  "settings.appearance.time_format.24_hour": "২৪-ঘণ্টা",
};
