import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

export const cardsAccess: TranslationOf<typeof english, "th"> = {
  "chat.tool.access.accounts_description": "Vesk จะใช้บัญชีเหล่านี้ในแชทนี้ได้",
  "chat.tool.access.choose_accounts": "เลือกบัญชี",
  "chat.tool.access.share": "แชร์",
  "chat.tool.access.shared": "แชร์ {source} แล้ว",
  "chat.tool.access.status.declined": "คุณปฏิเสธคำขอนี้",
  "chat.tool.access.status.expired": "คำขอนี้หมดอายุแล้ว",
  "chat.tool.access.status.waiting": "Vesk ยังไม่ได้รับคำตอบของคุณ",
  "messages.code_review.caution": "คนที่มีรหัสนี้อาจลงชื่อเข้าใช้เป็นคุณได้ แชร์เฉพาะเมื่อคุณขอให้ Vesk ทำสิ่งนี้",
  "messages.code_review.failed": "คำตอบของคุณส่งไปไม่ถึง ลองอีกครั้ง",
  "messages.code_review.label": "การอนุมัติรหัสยืนยัน",
  "messages.code_review.question": "ให้ Vesk ใช้รหัสนี้กับ {host} ไหม",
  "messages.code_review.received": "ได้รับเมื่อ {time}",
  "messages.code_review.sender": "จาก {sender}",
  "messages.code_review.unknown_sender": "จากผู้ส่งที่ไม่รู้จัก",
  "messages.code_review.use": "ใช้รหัส",
  "thread_settings.access.connections.wallet_title": "ตู้นิรภัย",
};
