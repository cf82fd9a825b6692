/*
 * Thai text for viewing, recording and resetting keyboard shortcuts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * In "send_option", {send} is the key that sends and {line} the one that starts a new line; with
 * Enter and Shift+Enter it reads "ส่งด้วย Enter ขึ้นบรรทัดใหม่ด้วย Shift+Enter". Swapping them
 * would reverse the meaning.
 */
export const shortcuts: TranslationOf<typeof english, "th"> = {
  "settings.shortcuts.error.taken": "แอปอื่นใช้ {keys} อยู่ ลองปุ่มอื่น",
  "settings.shortcuts.error.unsupported": "{keys} ใช้ในทุกแอปไม่ได้ ลองปุ่มอื่น",
  "settings.shortcuts.group.sending": "การส่ง",
  "settings.shortcuts.hint": "เลือกปุ่มลัดแล้วกดปุ่มใหม่ หรือกด Backspace เพื่อนำออก",
  "settings.shortcuts.recording": "กดปุ่ม…",
  "settings.shortcuts.reset": "รีเซ็ตเป็นค่าเริ่มต้น",
  "settings.shortcuts.reset_all": "รีเซ็ตปุ่มลัดทั้งหมด",
  "settings.shortcuts.reset_done": "รีเซ็ตปุ่มลัดแล้ว",
  "settings.shortcuts.send": "ส่งข้อความ",
  "settings.shortcuts.send_option": "ส่งด้วย {send} ขึ้นบรรทัดใหม่ด้วย {line}",
  "settings.shortcuts.unassigned": "ไม่มี",
};
