/*
 * Provides the Japanese text for the appearance settings: app icon, theme, chat list and message
 * density, hidden replies and clock format.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

/**
 * The `hide_replies` options answer a negative question, "do not show replies in chats". `always`
 * therefore hides them in every chat, and `never`, labelled "オフ", leaves them visible. `compact`
 * and `regular` are single labels, while the detail lines differ for the chat list and for
 * messages.
 */
export const appearance: TranslationOf<typeof english, "ja"> = {
  "settings.app_icon.dark": "ダーク",
  "settings.app_icon.default": "デフォルト",
  "settings.app_icon.footbridge": "太鼓橋",
  "settings.app_icon.haystacks": "積みわら",
  "settings.app_icon.inverted": "反転",
  "settings.app_icon.parliament": "国会議事堂",
  "settings.app_icon.title": "アプリアイコン",
  "settings.app_icon.water_lilies": "睡蓮",
  "settings.appearance.chat_list": "チャットリスト",
  "settings.appearance.chat_list.compact_detail": "一度に多くのチャットが見えます",
  "settings.appearance.chat_list.regular_detail": "最新のメッセージも表示します",
  "settings.appearance.compact": "コンパクト",
  "settings.appearance.hide_replies": "返信をチャットに表示しない",
  "settings.appearance.hide_replies.always": "すべてのチャット",
  "settings.appearance.hide_replies.groups": "グループのみ",
  "settings.appearance.hide_replies.never": "オフ",
  "settings.appearance.messages": "メッセージ",
  "settings.appearance.messages.compact_detail": "片側に文字だけを並べます",
  "settings.appearance.messages.regular_detail": "両側に吹き出しを並べます",
  "settings.appearance.regular": "標準",
  "settings.appearance.theme": "テーマ",
  "settings.appearance.time_format": "時刻の表示",
  "settings.appearance.time_format.12_hour": "12時間制",
  "settings.appearance.time_format.24_hour": "24時間制",
};
