import type { Catalogue } from "@/renderer/locales/catalogue";

/** The looks that the settings offer. */
export const appearance = {
  "settings.app_icon.dark": "Dark",
  "settings.app_icon.default": "Default",
  // Some icons are named after paintings: a footbridge, haystacks, the parliament in London, water lilies.
  "settings.app_icon.footbridge": "Footbridge",
  "settings.app_icon.haystacks": "Haystacks",
  "settings.app_icon.inverted": "Inverted",
  "settings.app_icon.parliament": "Parliament",
  "settings.app_icon.title": "App icon",
  "settings.app_icon.water_lilies": "Water lilies",
  "settings.appearance.chat_list": "Chat list",
  "settings.appearance.chat_list.compact": "Compact",
  "settings.appearance.chat_list.compact_detail": "More chats at a glance",
  "settings.appearance.chat_list.regular": "Regular",
  "settings.appearance.chat_list.regular_detail": "With the latest message",
  "settings.appearance.hide_replies": "Keep replies out of the chat",
  "settings.appearance.hide_replies.always": "In every chat",
  "settings.appearance.hide_replies.groups": "In groups",
  "settings.appearance.hide_replies.never": "Never",
  "settings.appearance.messages": "Messages",
  "settings.appearance.messages.compact": "Compact",
  "settings.appearance.messages.compact_detail": "Plain lines on one side",
  "settings.appearance.messages.regular": "Regular",
  "settings.appearance.messages.regular_detail": "Bubbles on both sides",
  "settings.appearance.theme": "Theme",
  "settings.appearance.time_format": "Time format",
  "settings.appearance.time_format.12_hour": "12-hour",
  "settings.appearance.time_format.24_hour": "24-hour",
} as const satisfies Catalogue;
