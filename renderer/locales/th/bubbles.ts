import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

export const bubbles: TranslationOf<typeof english, "th"> = {
  "chat.message.action.retry": "ลองอีกครั้ง",
  "chat.message.action.take_back": "แก้ไข",
  "chat.message.edited": "แก้ไขแล้ว",
  "chat.message.failed": "ส่งไม่ถึง",
  "chat.message.receipt.read": "อ่านแล้ว",
  "chat.message.receipt.sent": "ส่งแล้ว",
  "chat.message.sending": "กำลังส่ง…",
  "chat.message.waiting_for_network": "กำลังรอเครือข่าย…",
  "chat.tool.activity.title.working": "กำลังทำงาน",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": { zero: "{name} กำลังพิมพ์", other: "{name} และอีก {count} คนกำลังพิมพ์" },
  "chat.typing.one": "{name} กำลังพิมพ์",
  "chat.typing.two": "{first} และ {second} กำลังพิมพ์",
  "chat.typing.unnamed": "กำลังพิมพ์",
};
