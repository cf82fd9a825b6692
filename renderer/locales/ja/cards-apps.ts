import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

export const cardsApps: TranslationOf<typeof english, "ja"> = {
  "chat.tool.activity.preparing_app": "アプリを準備中",
  "chat.tool.app.build": "Veskが作成",
  "chat.tool.app.edited": "編集済み",
  "chat.tool.app.edited_in": "{duration}で編集",
  "create.template.explanation": "Veskがこのための新しいチャットを始めて、すべて準備します。",
  "create.template.preparing": "準備中",
  "create.template.start": "始める",
  "create.template.start_request": "「{title}」から始めよう。",
};
