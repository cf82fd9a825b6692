/*
 * Supplies the Korean wording for app-building cards and for starting a chat from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * edited stands alone, while edited_in needs a {duration}. The particle 부터 has one form, so it can
 * directly follow any {title}.
 */
export const cardsApps: TranslationOf<typeof english, "ko"> = {
  "chat.tool.activity.preparing_app": "앱 준비 중",
  "chat.tool.app.build": "Vesk가 만듦",
  "chat.tool.app.edited": "편집됨",
  "chat.tool.app.edited_in": "{duration} 동안 편집함",
  "create.template.explanation": "Vesk가 이 일을 위한 새 채팅을 시작하고 모두 준비해 드려요.",
  "create.template.preparing": "준비 중",
  "create.template.start": "시작",
  "create.template.start_request": "‘{title}’부터 시작해요.",
};
