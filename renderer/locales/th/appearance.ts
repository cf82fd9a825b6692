import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { appearance as english } from "@/renderer/locales/en/appearance";

export const appearance: TranslationOf<typeof english, "th"> = {
  "settings.app_icon.dark": "มืด",
  "settings.app_icon.default": "ค่าเริ่มต้น",
  "settings.app_icon.footbridge": "สะพานไม้",
  "settings.app_icon.haystacks": "กองฟาง",
  "settings.app_icon.inverted": "สลับสี",
  "settings.app_icon.parliament": "รัฐสภา",
  "settings.app_icon.title": "ไอคอนแอป",
  "settings.app_icon.water_lilies": "ดอกบัว",
  "settings.appearance.chat_list": "รายการแชท",
  "settings.appearance.chat_list.compact_detail": "เห็นแชทได้มากขึ้นในคราวเดียว",
  "settings.appearance.chat_list.regular_detail": "พร้อมข้อความล่าสุด",
  "settings.appearance.compact": "กะทัดรัด",
  "settings.appearance.hide_replies": "แยกการตอบกลับออกจากแชท",
  "settings.appearance.hide_replies.always": "ในทุกแชท",
  "settings.appearance.hide_replies.groups": "ในกลุ่ม",
  "settings.appearance.hide_replies.never": "ไม่แยก",
  "settings.appearance.messages": "ข้อความ",
  "settings.appearance.messages.compact_detail": "เป็นบรรทัดเรียบๆ อยู่ฝั่งเดียว",
  "settings.appearance.messages.regular_detail": "เป็นฟองข้อความอยู่สองฝั่ง",
  "settings.appearance.regular": "ปกติ",
  "settings.appearance.theme": "ธีม",
  "settings.appearance.time_format": "รูปแบบเวลา",
  "settings.appearance.time_format.12_hour": "12 ชั่วโมง",
  "settings.appearance.time_format.24_hour": "24 ชั่วโมง",
};
