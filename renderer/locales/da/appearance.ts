/*
 * Supplies the Danish texts for the appearance settings: app icon, theme, time format, density of
 * the chat list and messages, and where replies are kept out of the chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Keys are flat strings, not nested objects, which is why "settings.appearance.chat_list" can hold
 * a label while "settings.appearance.chat_list.compact_detail" exists beside it. The words for
 * compact and regular are stored once, and the detail texts explain what each means for the chat
 * list and for messages.
 */
export const appearance: TranslationOf<typeof english, "da"> = {
  "settings.app_icon.dark": "Mørk",
  "settings.app_icon.default": "Standard",
  "settings.app_icon.footbridge": "Gangbro",
  "settings.app_icon.haystacks": "Høstakke",
  "settings.app_icon.inverted": "Inverteret",
  "settings.app_icon.parliament": "Parlament",
  "settings.app_icon.title": "Appsymbol",
  "settings.app_icon.water_lilies": "Åkander",
  "settings.appearance.chat_list": "Chatliste",
  "settings.appearance.chat_list.compact_detail": "Flere chats på én gang",
  "settings.appearance.chat_list.regular_detail": "Med den seneste besked",
  "settings.appearance.compact": "Kompakt",
  "settings.appearance.hide_replies": "Hold svar ude af chatten",
  "settings.appearance.hide_replies.always": "I alle chats",
  "settings.appearance.hide_replies.groups": "I grupper",
  "settings.appearance.hide_replies.never": "Aldrig",
  "settings.appearance.messages": "Beskeder",
  "settings.appearance.messages.compact_detail": "Enkle linjer i den ene side",
  "settings.appearance.messages.regular_detail": "Bobler i begge sider",
  "settings.appearance.regular": "Normal",
  "settings.appearance.theme": "Tema",
  "settings.appearance.time_format": "Tidsformat",
  "settings.appearance.time_format.12_hour": "12 timer",
  "settings.appearance.time_format.24_hour": "24 timer",
};
