/*
 * Holds Traditional Chinese text for app cards and for starting a new chat from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * The start request is worded in the user's voice and puts the template's `{title}` inside corner
 * quotes.
 */
export const cardsApps: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.tool.activity.preparing_app": "正在準備 App",
  "chat.tool.app.build": "由 Vesk 製作",
  "chat.tool.app.edited": "已編輯",
  "chat.tool.app.edited_in": "編輯花了 {duration}",
  "create.template.explanation": "Vesk 會為此開始新對話，並把一切設定好。",
  "create.template.preparing": "正在設定",
  "create.template.start": "開始",
  "create.template.start_request": "我們從「{title}」開始吧。",
};
