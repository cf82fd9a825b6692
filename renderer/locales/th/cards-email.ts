/*
 * Thai text for reviewing and approving email drafts, with a few entries for chat messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * "retry_request" is phrased as the user's own request and ends by asking Vesk not to send yet;
 * without that clause the new draft would not be held for checking. "edit_prompt" ends in a space
 * so that text added after it does not touch the colon.
 */
export const cardsEmail: TranslationOf<typeof english, "th"> = {
  "chat.email.approve": "อนุมัติ",
  "chat.email.approved": "อนุมัติแล้ว",
  "chat.email.draft": "ฉบับร่าง",
  "chat.email.retry_request": "อีเมลฉบับนั้นยังไม่ได้ส่ง ช่วยเขียนฉบับร่างใหม่ให้ตรวจทานหน่อย และอย่าเพิ่งส่ง",
  "chat.email.review": "ตรวจทาน",
  "chat.email.review_requested": "ขอฉบับร่างใหม่แล้ว",
  "chat.email.save_failed": "ยังไม่ได้บันทึกการเปลี่ยนแปลงของคุณ",
  "chat.email.title": "อีเมล",
  "chat.email.unavailable": "อีเมลนี้เปิดดูไม่ได้",
  "chat.email.writing": "กำลังเขียนอีเมล",
  "chat.tool.messages.edit_prompt": "เปลี่ยนข้อความตามนี้: ",
  "chat.tool.messages.send_failed": "ยังไม่ได้ส่งข้อความ",
  "chat.tool.messages.unavailable": "ข้อความนี้เปิดดูไม่ได้",
  "chat.tool.messages.writing": "กำลังเขียนข้อความ",
  "gmail.review.message": "เนื้อหา",
  "gmail.review.original": "ตอบกลับถึง",
  "gmail.review.response": "คำตอบของคุณ",
  "gmail.review.subject": "หัวเรื่อง",
};
