/*
 * Turkish labels for the appearance settings: application icon, chat list density, message layout,
 * hidden replies, theme and clock format. The values are fixed text without placeholders or plural
 * forms, so a lookup by key gives the finished label.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Some keys are also the prefix of others: "settings.appearance.chat_list" is a label, and
 * "settings.appearance.chat_list.compact_detail" starts with it. The keys therefore have to stay
 * flat strings, since in a nested object the same name would need to be both text and an object.
 * The compact and regular names are written once, while their details differ for the chat list and
 * for messages.
 */
export const appearance: TranslationOf<typeof english, "tr"> = {
  "settings.app_icon.dark": "Koyu",
  "settings.app_icon.default": "Varsayılan",
  "settings.app_icon.footbridge": "Yaya köprüsü",
  "settings.app_icon.haystacks": "Saman yığınları",
  "settings.app_icon.inverted": "Ters renkler",
  "settings.app_icon.parliament": "Parlamento",
  "settings.app_icon.title": "Uygulama simgesi",
  "settings.app_icon.water_lilies": "Nilüferler",
  "settings.appearance.chat_list": "Sohbet listesi",
  "settings.appearance.chat_list.compact_detail": "Bir bakışta daha çok sohbet",
  "settings.appearance.chat_list.regular_detail": "Son mesajla birlikte",
  "settings.appearance.compact": "Kompakt",
  "settings.appearance.hide_replies": "Yanıtları sohbetin dışında tut",
  "settings.appearance.hide_replies.always": "Her sohbette",
  "settings.appearance.hide_replies.groups": "Gruplarda",
  "settings.appearance.hide_replies.never": "Hiçbir zaman",
  "settings.appearance.messages": "Mesajlar",
  "settings.appearance.messages.compact_detail": "Tek tarafta düz satırlar",
  "settings.appearance.messages.regular_detail": "İki tarafta balonlar",
  "settings.appearance.regular": "Normal",
  "settings.appearance.theme": "Tema",
  "settings.appearance.time_format": "Saat biçimi",
  "settings.appearance.time_format.12_hour": "12 saatlik",
  "settings.appearance.time_format.24_hour": "24 saatlik",
};
