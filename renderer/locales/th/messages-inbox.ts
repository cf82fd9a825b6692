/*
 * Thai text for showing and sending chats from the Messages app inside Vesk, with its permission,
 * setup and error notices.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * "not_sent" invites a retry, but "unknown" warns that the message may have gone out and asks the
 * user to clear the field and write it again, so that a repeat is a deliberate act. The 4,000
 * character limit is part of the sentence and must be edited by hand. The recipient hint allows
 * one person only and asks for a country code on foreign numbers.
 */
export const messagesInbox: TranslationOf<typeof english, "th"> = {
  "messages_inbox.automation": "Vesk ไม่ได้รับอนุญาตให้ส่งด้วยแอปข้อความ คุณเปลี่ยนได้ในการตั้งค่าระบบ",
  "messages_inbox.connect": "เชื่อมต่อแอปข้อความในการตั้งค่าเพื่อดูแชทเหล่านี้",
  "messages_inbox.conversation": "การสนทนาในแอปข้อความ",
  "messages_inbox.draft_unavailable": "เปิดสิ่งที่คุณเขียนค้างไว้ที่นี่ไม่ได้ จึงปิดการเขียนในแชทนี้",
  "messages_inbox.enable": "กล่องข้อความเข้าของแอปข้อความปิดอยู่ คุณเปิดได้ในการตั้งค่า",
  "messages_inbox.experiments": "ฟีเจอร์ทดลอง",
  "messages_inbox.flag.description": "SMS ของคุณจะแสดงรวมกับแชทของคุณ",
  "messages_inbox.flag.title": "กล่องข้อความเข้าของแอปข้อความ",
  "messages_inbox.more_chats": "เพิ่มเติมจากแอปข้อความ",
  "messages_inbox.new_chat": "SMS ใหม่",
  "messages_inbox.not_sent": "แอปข้อความยังไม่ได้ส่งข้อความนี้ ลองอีกครั้ง",
  "messages_inbox.recipient": "เบอร์โทรศัพท์หรืออีเมล",
  "messages_inbox.recipient_hint": "ของคนเดียวเท่านั้น เบอร์ต่างประเทศต้องมีรหัสประเทศ",
  "messages_inbox.refresh_failed": "โหลดข้อความล่าสุดจากแอปข้อความไม่ได้",
  "messages_inbox.title": "ข้อความ",
  "messages_inbox.too_long": "ยาวเกินไป ใช้ได้ไม่เกิน 4,000 อักขระ",
  "messages_inbox.unknown": "ข้อความนี้อาจส่งไปแล้ว หากต้องการส่งอีกครั้ง ให้ล้างช่องแล้วเขียนใหม่",
  "sharing.next": "ถัดไป",
};
