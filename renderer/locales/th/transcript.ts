/*
 * Thai text for the message list, including the lines that announce new messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * "text.done" and "text.to_do" end in a space because they are prefixes; trimming it would press
 * the item's text against the colon.
 */
export const transcript: TranslationOf<typeof english, "th"> = {
  "chat.history.failed": "โหลดข้อความไม่ได้ ลองอีกครั้ง",
  "chat.text.code": "โค้ด",
  "chat.text.done": "เสร็จแล้ว: ",
  "chat.text.table": "ตาราง",
  "chat.text.to_do": "ต้องทำ: ",
  "chat.transcript.announce.attachment": "{name} ส่งไฟล์แนบ",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "ข้อความ",
  "chat.transcript.open_latest": "ไปที่ข้อความล่าสุด",
  "chat.transcript.scroll_to_newest": "เลื่อนไปที่ข้อความใหม่สุด",
  "chat.unsupported.title": "แสดงข้อความนี้ไม่ได้",
};
