/*
 * Supplies the Hindi wording for the appearance settings: app icon choices, theme, chat list
 * density, message layout, reply visibility and clock format. The object is flat, with dotted keys
 * and plain strings that take no placeholders. Both imports are type-only, so the English
 * catalogue shapes the type check and adds nothing at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Compact and regular have one label each but separate detail lines for the chat list and for
 * messages. A label therefore has to read well beside both: compact means more chats at a glance
 * in one, and plain lines on one side in the other.
 */
export const appearance: TranslationOf<typeof english, "hi"> = {
  "settings.app_icon.dark": "डार्क",
  "settings.app_icon.default": "डिफ़ॉल्ट",
  "settings.app_icon.footbridge": "पैदल पुल",
  "settings.app_icon.haystacks": "पुआल के ढेर",
  "settings.app_icon.inverted": "उलटे रंग",
  "settings.app_icon.parliament": "संसद",
  "settings.app_icon.title": "ऐप आइकॉन",
  "settings.app_icon.water_lilies": "कुमुदिनी",
  "settings.appearance.chat_list": "चैट की सूची",
  "settings.appearance.chat_list.compact_detail": "एक नज़र में ज़्यादा चैट",
  "settings.appearance.chat_list.regular_detail": "सबसे नए संदेश के साथ",
  "settings.appearance.compact": "कॉम्पैक्ट",
  "settings.appearance.hide_replies": "जवाबों को चैट से अलग रखें",
  "settings.appearance.hide_replies.always": "हर चैट में",
  "settings.appearance.hide_replies.groups": "ग्रुप में",
  "settings.appearance.hide_replies.never": "कभी नहीं",
  "settings.appearance.messages": "संदेश",
  "settings.appearance.messages.compact_detail": "एक ओर सादी लाइनें",
  "settings.appearance.messages.regular_detail": "दोनों ओर बबल",
  "settings.appearance.regular": "सामान्य",
  "settings.appearance.theme": "थीम",
  "settings.appearance.time_format": "समय का फ़ॉर्मैट",
  "settings.appearance.time_format.12_hour": "12 घंटे",
  "settings.appearance.time_format.24_hour": "24 घंटे",
};
