/*
 * Thai text for the sources on this computer that Vesk can read, such as contacts, files, notes
 * and the screen, and for location sharing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Each "blocked" entry names the permission its own source needs, so they cannot be merged:
 * messages need full disk access, notes need automation. The screen entry adds a restart of Vesk
 * after screen recording is allowed.
 */
export const sources: TranslationOf<typeof english, "th"> = {
  "desktop_sources.contacts.blocked": "ต้องได้รับสิทธิ์เข้าถึงรายชื่อของคุณ",
  "desktop_sources.files.blocked": "ต้องได้รับสิทธิ์เข้าถึงไฟล์ของคุณ",
  "desktop_sources.files.name": "ไฟล์",
  "desktop_sources.messages.blocked": "ต้องเปิดการเข้าถึงดิสก์แบบเต็ม",
  "desktop_sources.notes.blocked": "ต้องเปิดการทำงานอัตโนมัติสำหรับแอปโน้ต",
  "desktop_sources.reminders.blocked": "ต้องได้รับสิทธิ์เข้าถึงเตือนความจำของคุณ",
  "desktop_sources.screen.blocked": "ต้องเปิดการบันทึกหน้าจอ จากนั้นเริ่ม Vesk ใหม่",
  "desktop_sources.screen.name": "หน้าจอ",
  "location.action.connect": "แชร์ตำแหน่งที่ตั้งของคุณ",
  "location.action.disconnect": "หยุดแชร์ตำแหน่งที่ตั้งของคุณ",
  "location.status.blocked": "ต้องเปิดบริการหาตำแหน่งที่ตั้ง",
  "location.status.failed": "แชร์ตำแหน่งที่ตั้งของคุณไม่ได้",
  "location.status.off": "บอก Vesk ว่าคุณอยู่ที่ไหน",
  "location.status.sharing": "แชร์จาก Mac เครื่องนี้",
  "notes.title": "โน้ต",
  "settings.sources.disconnect": "ยกเลิกการเชื่อมต่อ {name}",
  "settings.sources.more": "เพิ่มเติมสำหรับ {name}",
};
