/*
 * Thai text for choosing Google Drive files and Notion pages and for reading a document in the
 * app.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * "empty", "incomplete" and "limited" must stay distinct: nothing was found, Google could not
 * search everywhere, or only files shared with Vesk are listed. The Notion search hint also offers
 * pasting a link, which the Drive one does not. "viewer.partial" warns that only the start of the
 * document is shown.
 */
export const resources: TranslationOf<typeof english, "th"> = {
  "connectors.picker.account": "บัญชี",
  "drive.files.connect_first": "หากต้องการเลือกไฟล์ ให้เชื่อมต่อ Google Drive ในการตั้งค่า",
  "drive.files.empty": "ไม่พบไฟล์",
  "drive.files.error": "โหลดไฟล์ของคุณไม่ได้",
  "drive.files.find": "ค้นหา",
  "drive.files.incomplete": "Google ค้นหาได้ไม่ครบทุกที่ บางไฟล์จึงอาจไม่แสดง",
  "drive.files.limited": "แสดงเฉพาะไฟล์ที่บัญชีนี้แชร์กับ Vesk",
  "drive.files.more": "แสดงเพิ่ม",
  "drive.files.search": "ค้นหาไฟล์ของคุณ",
  "drive.files.type": "ชนิด",
  "notion.pages.connect_first": "หากต้องการค้นหาหน้า ให้เชื่อมต่อ Notion ในการตั้งค่า",
  "notion.pages.empty": "ไม่พบหน้า",
  "notion.pages.error": "โหลดหน้าของคุณไม่ได้",
  "notion.pages.find": "ค้นหา",
  "notion.pages.search": "ค้นหา หรือวางลิงก์",
  "resources.viewer.connect_first": "หากต้องการอ่านที่นี่ ให้เชื่อมต่อบัญชีที่มีเอกสารนี้ในการตั้งค่า",
  "resources.viewer.error": "เปิดเอกสารนี้ไม่ได้",
  "resources.viewer.no_text": "ไม่มีข้อความในเอกสารนี้",
  "resources.viewer.open": "เปิดใน {provider}",
  "resources.viewer.partial": "นี่เป็นเพียงช่วงต้นของเอกสาร",
};
