/*
 * Thai text for editing a profile: name, username, photo and bio.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The 50 character name limit and the username rule, 4 to 30 English letters, digits or
 * underscores, are written out in the text and must agree with the checks that trigger them.
 * "handle_reserved" and "handle_taken" give different reasons but the same advice, to try another
 * name. When no characters remain, the bio counter says the limit is reached; with 12 left it
 * reads "เหลืออีก 12 อักขระ".
 */
export const profile: TranslationOf<typeof english, "th"> = {
  "account_invites.title": "เชิญเพื่อน",
  "onboarding.avatar.error.load": "เปิดรูปภาพนี้ไม่ได้ ลองรูปอื่น",
  "onboarding.name.error.too_long": "ชื่อยาวเกินไป ใช้ได้ไม่เกิน 50 อักขระ",
  "profile_qr.title": "แสดงคิวอาร์โค้ดของคุณ",
  "settings.profile.bio": "แนะนำตัว",
  "settings.profile.bio_not_set": "เล่าเกี่ยวกับตัวคุณสักหน่อย",
  "settings.profile.bio_placeholder": "อยากให้คนอื่นรู้อะไรเกี่ยวกับคุณ",
  "settings.profile.bio_remaining": { zero: "ครบจำนวนอักขระแล้ว", other: "เหลืออีก {count} อักขระ" },
  "settings.profile.change_photo": "เปลี่ยนรูปภาพ",
  "settings.profile.edit_bio": "แนะนำตัวคุณ",
  "settings.profile.edit_handle": "ชื่อผู้ใช้ของคุณ",
  "settings.profile.edit_name": "ชื่อของคุณ",
  "settings.profile.handle": "ชื่อผู้ใช้",
  "settings.profile.handle_available": "ใช้ได้",
  "settings.profile.handle_invalid": "ใช้ตัวอักษรภาษาอังกฤษ ตัวเลข และขีดล่าง 4 ถึง 30 ตัว",
  "settings.profile.handle_placeholder": "ชื่อผู้ใช้",
  "settings.profile.handle_reserved": "ชื่อผู้ใช้นี้ถูกสงวนไว้ ลองชื่ออื่น",
  "settings.profile.handle_taken": "ชื่อผู้ใช้นี้มีคนใช้แล้ว ลองชื่ออื่น",
  "settings.profile.name": "ชื่อ",
  "settings.profile.name_not_set": "เพิ่มชื่อของคุณ",
  "settings.profile.photo_save_failed_message": "ยังไม่ได้บันทึกรูปภาพของคุณ ลองอีกครั้ง",
  "settings.profile.photo_uploading": "กำลังบันทึกรูปภาพของคุณ",
};
