/*
 * Traditional Chinese text for the appearance settings: app icon, theme, list density, reply
 * hiding and time format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * Dots are part of flat key names, not nesting. settings.appearance.chat_list is itself a label
 * and also the prefix of chat_list.compact_detail, so turning these into nested objects would need
 * one key to be both a string and an object. compact and regular are single labels, while their
 * detail lines differ between the chat list and messages.
 */
export const appearance: TranslationOf<typeof english, "zh-Hant"> = {
  "settings.app_icon.dark": "深色",
  "settings.app_icon.default": "預設",
  "settings.app_icon.footbridge": "拱橋",
  "settings.app_icon.haystacks": "乾草堆",
  "settings.app_icon.inverted": "反轉",
  "settings.app_icon.parliament": "國會大廈",
  "settings.app_icon.title": "App 圖示",
  "settings.app_icon.water_lilies": "睡蓮",
  "settings.appearance.chat_list": "對話列表",
  "settings.appearance.chat_list.compact_detail": "一眼看到更多對話",
  "settings.appearance.chat_list.regular_detail": "附上最新訊息",
  "settings.appearance.compact": "精簡",
  "settings.appearance.hide_replies": "隱藏對話中的回覆",
  "settings.appearance.hide_replies.always": "在所有對話中",
  "settings.appearance.hide_replies.groups": "在群組中",
  "settings.appearance.hide_replies.never": "永不",
  "settings.appearance.messages": "訊息",
  "settings.appearance.messages.compact_detail": "靠在同一側的純文字",
  "settings.appearance.messages.regular_detail": "兩側都有訊息泡泡",
  "settings.appearance.regular": "標準",
  "settings.appearance.theme": "主題",
  "settings.appearance.time_format": "時間格式",
  "settings.appearance.time_format.12_hour": "12 小時制",
  "settings.appearance.time_format.24_hour": "24 小時制",
};
