/*
 * Thai wording for the card Vesk shows while it builds or edits an app, and for the prompt that
 * starts a chat from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * Keep {duration} and {title} exactly as written, since they mark where values go.
 */
export const cardsApps: TranslationOf<typeof english, "th"> = {
  "chat.tool.activity.preparing_app": "กำลังเตรียมแอป",
  "chat.tool.app.build": "สร้างโดย Vesk",
  "chat.tool.app.edited": "แก้ไขแล้ว",
  "chat.tool.app.edited_in": "แก้ไขเสร็จใน {duration}",
  "create.template.explanation": "Vesk จะเริ่มแชทใหม่สำหรับเรื่องนี้ และตั้งค่าทุกอย่างให้",
  "create.template.preparing": "กำลังตั้งค่า",
  "create.template.start": "เริ่ม",
  "create.template.start_request": "มาเริ่ม “{title}” กันเลย",
};
