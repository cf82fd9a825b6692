/*
 * Holds the Indonesian wording for the appearance settings: app icon, theme, chat list density,
 * message layout, reply hiding and clock format. The English module is imported as a type, so it
 * shapes this object at compile time and adds no run-time import.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Dots are part of flat key names, not nesting: "settings.appearance.chat_list" has its own text
 * and also prefixes two longer keys. The labels "Ringkas" and "Biasa" are single entries, while
 * their details exist separately for the chat list and for messages.
 */
export const appearance: TranslationOf<typeof english, "id"> = {
  "settings.app_icon.dark": "Gelap",
  "settings.app_icon.default": "Bawaan",
  "settings.app_icon.footbridge": "Jembatan kecil",
  "settings.app_icon.haystacks": "Tumpukan jerami",
  "settings.app_icon.inverted": "Warna terbalik",
  "settings.app_icon.parliament": "Parlemen",
  "settings.app_icon.title": "Ikon aplikasi",
  "settings.app_icon.water_lilies": "Teratai",
  "settings.appearance.chat_list": "Daftar obrolan",
  "settings.appearance.chat_list.compact_detail": "Lihat lebih banyak obrolan sekaligus",
  "settings.appearance.chat_list.regular_detail": "Dengan pesan terbaru",
  "settings.appearance.compact": "Ringkas",
  "settings.appearance.hide_replies": "Pisahkan balasan dari obrolan",
  "settings.appearance.hide_replies.always": "Di semua obrolan",
  "settings.appearance.hide_replies.groups": "Di grup",
  "settings.appearance.hide_replies.never": "Tidak pernah",
  "settings.appearance.messages": "Pesan",
  "settings.appearance.messages.compact_detail": "Baris biasa di satu sisi",
  "settings.appearance.messages.regular_detail": "Balon di kedua sisi",
  "settings.appearance.regular": "Biasa",
  "settings.appearance.theme": "Tema",
  "settings.appearance.time_format": "Format waktu",
  "settings.appearance.time_format.12_hour": "12 jam",
  "settings.appearance.time_format.24_hour": "24 jam",
};
