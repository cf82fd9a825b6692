/*
 * Thai text for confirming the user's identity, setting a backup email and unlocking or filling
 * the vault.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The code errors differ in their remedy: an expired code or too many wrong attempts calls for a
 * new code, while a code that could not be sent calls for another try. The Chrome import text says
 * beforehand that the Mac will ask for permission, so the system prompt does not come as a
 * surprise. {email} shows where the code will go.
 */
export const security: TranslationOf<typeof english, "th"> = {
  "account_security.confirm.message": "การเปลี่ยนแปลงนี้มีผลต่อวิธีลงชื่อเข้าใช้ของคุณ",
  "account_security.error.confirmation_unavailable": "วิธีนี้ใช้ที่นี่ไม่ได้ ยืนยันว่าเป็นคุณด้วยวิธีอื่น",
  "account_security.error.signed_out": "คุณถูกลงชื่อออกแล้ว ลงชื่อเข้าใช้อีกครั้งเพื่อดำเนินการต่อ",
  "account_security.needs_passkey": "การดำเนินการนี้ต้องใช้พาสคีย์ในอุปกรณ์นี้ ถ้ายังไม่มี ให้เพิ่มก่อน",
  "settings.backup_email.confirm.email": "ส่งรหัสไปที่ {email}",
  "settings.backup_email.confirm.title": "ยืนยันว่าเป็นคุณ",
  "settings.backup_email.confirm.unavailable": "อุปกรณ์นี้ไม่มีวิธียืนยันว่าเป็นคุณ ลองอีกครั้งในอุปกรณ์เครื่องอื่นที่คุณลงชื่อเข้าใช้อยู่",
  "settings.backup_email.error.code_expired": "รหัสนี้หมดอายุแล้ว ขอรหัสใหม่",
  "settings.backup_email.error.invalid_email": "ดูเหมือนไม่ใช่ที่อยู่อีเมล ตรวจสอบแล้วลองอีกครั้ง",
  "settings.backup_email.error.not_sent": "ส่งรหัสไม่ได้ ลองอีกครั้ง",
  "settings.backup_email.error.too_many_attempts": "ป้อนรหัสผิดหลายครั้งเกินไป ขอรหัสใหม่",
  "wallet.import.chrome_direct": "นำเข้ารหัสผ่านจาก Chrome",
  "wallet.import.chrome_permission": "Vesk จะอ่านรหัสผ่านที่ Chrome เก็บไว้ใน Mac เครื่องนี้ Mac จะขออนุญาตจากคุณ",
  "wallet.lock.reason": "ปลดล็อกตู้นิรภัยของคุณ",
};
