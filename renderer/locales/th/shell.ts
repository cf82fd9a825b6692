/*
 * Thai text for the app's outer frame: banners, notifications, the sidebar and the workspace
 * switcher.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The notification banners cover separate situations: an offer to turn them on, a block in the
 * computer's settings, a failed check, messages already missed and a wait for the system's answer.
 * "reply_failed" states that the reply was not sent, whereas "may_not_be_sent" leaves it open, so
 * they are not interchangeable. "push.summary.line" holds only punctuation and slots, giving the
 * title, a colon and the message.
 */
export const shell: TranslationOf<typeof english, "th"> = {
  "app.banner.lost_work": "Vesk ปิดไปก่อนที่ทุกอย่างจะถูกบันทึก ตรวจสอบสิ่งที่คุณทำล่าสุด",
  "app.banner.notifications": "เปิดการแจ้งเตือนเพื่อรับรู้เมื่อมีข้อความใหม่",
  "app.banner.notifications_denied": "การแจ้งเตือนของ Vesk ปิดอยู่ในการตั้งค่าของคอมพิวเตอร์",
  "app.banner.notifications_enable": "เปิด",
  "app.banner.notifications_error": "Vesk ตรวจสอบไม่ได้ว่าได้รับอนุญาตให้แจ้งเตือนคุณหรือไม่",
  "app.banner.notifications_missed": "คุณพลาดข้อความไปเพราะการแจ้งเตือนปิดอยู่",
  "app.banner.notifications_pending": "กำลังรอคำตอบจากคอมพิวเตอร์ของคุณ…",
  "app.banner.outdated": "Vesk เวอร์ชันที่ใหม่กว่ากำลังใช้ข้อมูลในอุปกรณ์นี้",
  "notifications.reply_failed": "ยังไม่ได้ส่งข้อความตอบกลับของคุณ",
  "public_profile.more": "เพิ่มเติม",
  "push.reply.action": "ตอบกลับ",
  "push.reply.may_not_be_sent": "ข้อความตอบกลับนี้อาจยังไม่ได้ส่ง",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "ย่อแถบด้านข้าง",
  "sidebar.action.expand": "ขยายแถบด้านข้าง",
  "workspace.invitation.notification": "ตอบคำเชิญใน Vesk",
  "workspace.invitation.notification_body": "เปิด Vesk เพื่อดูว่าใครเชิญคุณ",
  "workspace.invitation.notification_title": "คุณได้รับเชิญเข้าพื้นที่ทำงาน",
  "workspace.invitation.title": "คุณได้รับเชิญเข้า {name}",
  "workspace.personal": "ส่วนตัว",
  "workspace.switcher.current": "พื้นที่ทำงาน: {name}",
  "workspace.switcher.title": "พื้นที่ทำงาน",
  "workspace.switcher.waiting": "ความเคลื่อนไหวของพื้นที่ทำงานที่ยังไม่อ่าน",
};
