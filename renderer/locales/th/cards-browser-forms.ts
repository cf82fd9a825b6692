/*
 * Thai labels and status messages for a web form that is opened, refreshed and closed from a card.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * Two entries report an unconfirmed last step: "uncertain" tells the user to close the form and
 * then ask Vesk to check the page, while "outcome_unknown" only advises the check.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "th"> = {
  "browser.form.check_failed": "โหลดแบบฟอร์มไม่ได้ ลองอีกครั้ง",
  "browser.form.close": "ปิดแบบฟอร์ม",
  "browser.form.ended": "แบบฟอร์มปิดไปแล้ว",
  "browser.form.expired": "แบบฟอร์มหมดอายุแล้ว",
  "browser.form.failed": "แบบฟอร์มไม่โหลด ลองรีเฟรช",
  "browser.form.invalid_code": "ตรวจสอบรหัสยืนยัน",
  "browser.form.open": "เปิดแบบฟอร์ม",
  "browser.form.outcome_unknown": "ขั้นตอนสุดท้ายยังไม่ได้รับการยืนยัน ควรให้ Vesk ตรวจสอบหน้าเว็บ",
  "browser.form.refresh": "รีเฟรชแบบฟอร์ม",
  "browser.form.unavailable": "แบบฟอร์มนี้ใช้ไม่ได้แล้ว",
  "browser.form.uncertain": "ขั้นตอนสุดท้ายยังไม่ได้รับการยืนยัน ปิดแบบฟอร์มแล้วขอให้ Vesk ตรวจสอบหน้าเว็บ",
  "browser.form.view_status": "ดูสถานะ",
};
