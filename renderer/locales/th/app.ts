import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

export const app: TranslationOf<typeof english, "th"> = {
  "app.banner.offline": "คุณออฟไลน์อยู่",
  "app.banner.reload": "โหลดใหม่",
  "app.banner.restart": "เริ่มใหม่",
  "app.banner.unreachable": "ติดต่อ Vesk ไม่ได้ในขณะนี้ กำลังลองอีกครั้ง…",
  "app.banner.update": "Vesk เวอร์ชันใหม่พร้อมแล้ว",
  "app.session.auth_failed": "Vesk ตรวจสอบการลงชื่อเข้าใช้ของคุณไม่ได้ หากคุณออฟไลน์อยู่ Vesk จะทำต่อทันทีที่คุณกลับมาออนไลน์",
  "app.session.loading": "กำลังเปิด Vesk",
  "app.session.outdated": "Vesk เวอร์ชันที่ใหม่กว่าได้ใช้ข้อมูลในอุปกรณ์นี้แล้ว",
  "app.session.profile_failed": "Vesk โหลดบัญชีของคุณไม่ได้ หากคุณออฟไลน์อยู่ Vesk จะทำต่อทันทีที่คุณกลับมาออนไลน์",
  "app.session.reload": "โหลดใหม่",
  "app.session.restart": "เริ่ม Vesk ใหม่",
  "app.session.secure_storage_failed":
    "Vesk เข้าถึงพื้นที่จัดเก็บที่ปลอดภัยซึ่งเก็บการลงชื่อเข้าใช้ของคุณไม่ได้ หากคอมพิวเตอร์ถาม ให้อนุญาตการเข้าถึง",
  "app.session.services_failed": "Vesk เริ่มทำงานไม่เสร็จสมบูรณ์",
  "app.session.sign_out_failed": "Vesk ลงชื่อออกให้คุณไม่เสร็จสมบูรณ์",
  "app.session.storage_failed": "Vesk เปิดข้อมูลในอุปกรณ์นี้ไม่ได้ ตรวจสอบว่ามีพื้นที่ว่าง แล้วลองอีกครั้ง",
  "app.session.teardown_failed": "Vesk ปิดเซสชันล่าสุดของคุณไม่ได้",
  "app.session.unavailable": "Vesk เวอร์ชันนี้ลงชื่อเข้าใช้ไม่ได้",
  "app.update_required.action": "อัปเดตตอนนี้",
  "app.update_required.desc": "เราไม่รองรับ Vesk เวอร์ชันนี้แล้ว อัปเดตเพื่อกลับไปทำต่อจากที่ค้างไว้",
  "app.update_required.title": "ได้เวลาอัปเดตแล้ว",
  "install.done": "ติดตั้ง Vesk แล้ว",
  "install.updated": "อัปเดต Vesk เป็นเวอร์ชัน {version} แล้ว",
  "settings.developer.active": "กำลังใช้ {url}",
  "settings.developer.reset": "รีเซ็ต",
  "settings.developer.reset_failed": "รีเซ็ตเซิร์ฟเวอร์ไม่ได้ ลองอีกครั้ง",
  "settings.developer.restart": "เริ่ม Vesk ใหม่",
};
