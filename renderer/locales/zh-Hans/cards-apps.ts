/*
 * Simplified Chinese strings for app cards and template starts, typed against the English
 * catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * start_request is phrased as the user's own opening message, with {title} quoted inside it.
 */
export const cardsApps: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.tool.activity.preparing_app": "正在准备应用",
  "chat.tool.app.build": "由 Vesk 制作",
  "chat.tool.app.edited": "已编辑",
  "chat.tool.app.edited_in": "编辑用时 {duration}",
  "create.template.explanation": "Vesk 会为此新建一个对话，并准备好一切。",
  "create.template.preparing": "正在设置",
  "create.template.start": "开始",
  "create.template.start_request": "我们从“{title}”开始吧。",
};
