import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

export const capture: TranslationOf<typeof english, "th"> = {
  "capture.archived": "แชทนี้ถูกเก็บถาวรแล้ว",
  "capture.destination": "ส่งถึง",
  "capture.destination_named": "ส่งถึง {chat}",
  "capture.label": "ข้อความด่วน",
  "capture.no_matches": "ไม่พบแชท",
  "capture.open_vesk": "เปิด Vesk",
  "capture.placeholder": "เขียนอะไรสักหน่อย หรือกด {keys} เพื่อเลือกแชท",
  "capture.search": "ค้นหาแชท",
  "capture.setup": "ตั้งค่า Vesk ให้เสร็จ แล้วคุณจะเขียนถึง Vesk จากแอปใดก็ได้",
};
