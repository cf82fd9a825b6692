/*
 * Thai text for the message composer: attaching files, pasting, emoji and member suggestions,
 * dictation, and the reasons a message cannot be sent yet.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of 4 attachments, 20 MB and 2,000,000 characters are typed into the sentences with no
 * placeholder, so a change to a limit also needs an edit here. The two "send_blocked" entries need
 * different actions: a failed upload must be retried or removed, while a running one only needs
 * waiting. For suggestions, zero is a short notice without key hints; a count of 5 gives "5
 * คำแนะนำ" followed by how to pick one with the arrows and Enter.
 */
export const composer: TranslationOf<typeof english, "th"> = {
  "chat.attach.file_failed.title": "แนบ “{filename}” ไม่ได้",
  "chat.attach.limit.message": "แนบไฟล์ได้ไม่เกิน 4 รายการต่อข้อความ",
  "chat.attach.limit.title": "ไฟล์แนบมากเกินไป",
  "chat.attach.photo_failed.title": "แนบรูปภาพไม่ได้",
  "chat.attach.too_large": "ไฟล์มีขนาดได้ไม่เกิน 20 MB",
  "chat.attach.unsupported_image": "แนบภาพชนิดนี้ไม่ได้ ลองใช้ JPEG หรือ PNG",
  "chat.attach.waits": "ไฟล์จะส่งไปพร้อมข้อความถัดไปของคุณ",
  "chat.composer.editing.caption": "กำลังแก้ไขข้อความ",
  "chat.composer.emoji_shortcuts": "ทางลัดอีโมจิ",
  "chat.composer.field": "ข้อความ",
  "chat.composer.mentions": "สมาชิก",
  "chat.composer.pasted_text.too_long": "ข้อความที่วางยาวเกินไป ใช้ได้ไม่เกิน 2,000,000 อักขระ",
  "chat.composer.placeholder": "พิมพ์อะไรสักหน่อย…",
  "chat.composer.recording": "กำลังบันทึกเสียง",
  "chat.composer.reply_placeholder": "เขียนตอบกลับ…",
  "chat.composer.send_blocked.failed": "ไฟล์แนบอัปโหลดไม่สำเร็จ ลองอีกครั้งหรือนำออกเพื่อส่ง",
  "chat.composer.send_blocked.uploading": "คุณส่งได้เมื่อไฟล์แนบอัปโหลดเสร็จแล้ว",
  "chat.composer.suggestion_count": {
    zero: "ไม่มีคำแนะนำ",
    other: "{count} คำแนะนำ เลือกด้วยปุ่มลูกศร แล้วกด Enter",
  },
  "chat.composer.transcribing": "กำลังถอดเสียง",
  "chat.composer.voice.cancel": "ยกเลิกการป้อนตามคำบอก",
  "chat.composer.voice.failed": "ถอดเสียงจากการบันทึกของคุณไม่ได้",
  "chat.composer.voice.microphone_off.message": "อนุญาตให้ Vesk ใช้ไมโครโฟนในการตั้งค่าความเป็นส่วนตัวของระบบ",
  "chat.composer.voice.microphone_off.title": "การเข้าถึงไมโครโฟนปิดอยู่",
  "chat.composer.voice.start": "ป้อนตามคำบอก",
  "chat.composer.voice.stop": "หยุดการป้อนตามคำบอก",
  "chat.composer.voice.transcribing": "กำลังถอดเสียง…",
};
