/*
 * Gives the Malay labels for the appearance settings, from the app icon and theme to list density
 * and clock format. The strings have no slots, so they can be shown as they stand.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * The compact and regular labels carry no section in their keys, and the matching _detail texts
 * say what each means in its place: for messages, plain lines on one side against bubbles on both.
 * The hide_replies choices answer their heading, so "always" is worded as "in all chats" and not
 * as a bare adverb.
 */
export const appearance: TranslationOf<typeof english, "ms"> = {
  "settings.app_icon.dark": "Gelap",
  "settings.app_icon.default": "Lalai",
  "settings.app_icon.footbridge": "Titi",
  "settings.app_icon.haystacks": "Timbunan jerami",
  "settings.app_icon.inverted": "Songsang",
  "settings.app_icon.parliament": "Parlimen",
  "settings.app_icon.title": "Ikon aplikasi",
  "settings.app_icon.water_lilies": "Teratai",
  "settings.appearance.chat_list": "Senarai sembang",
  "settings.appearance.chat_list.compact_detail": "Lebih banyak sembang sekali pandang",
  "settings.appearance.chat_list.regular_detail": "Dengan mesej terkini",
  "settings.appearance.compact": "Padat",
  "settings.appearance.hide_replies": "Asingkan balasan daripada sembang",
  "settings.appearance.hide_replies.always": "Dalam semua sembang",
  "settings.appearance.hide_replies.groups": "Dalam kumpulan",
  "settings.appearance.hide_replies.never": "Jangan sekali-kali",
  "settings.appearance.messages": "Mesej",
  "settings.appearance.messages.compact_detail": "Baris biasa di satu sisi",
  "settings.appearance.messages.regular_detail": "Gelembung di kedua-dua sisi",
  "settings.appearance.regular": "Biasa",
  "settings.appearance.theme": "Tema",
  "settings.appearance.time_format": "Format masa",
  "settings.appearance.time_format.12_hour": "12 jam",
  "settings.appearance.time_format.24_hour": "24 jam",
};
