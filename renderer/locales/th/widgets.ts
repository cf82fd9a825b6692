/*
 * Thai text for the widget grid, its grouping and sorting menus, and adding widgets to the home
 * page.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Group and sort names are read as menu choices: "group.none" means everything together, not an
 * empty grid, and "group.pinned" puts pinned widgets first. "sort.created" means newest first,
 * while "sort.updated" goes by the latest update.
 */
export const widgets: TranslationOf<typeof english, "th"> = {
  "ideas.explore.title": "ไอเดียให้สำรวจ",
  "topic_info.explore": "สำรวจ",
  "widget.grid.empty": "ยังไม่มีวิดเจ็ต ขอให้ Vesk สร้างได้ในแชทใดก็ได้",
  "widget.grid.group.chat": "ตามแชท",
  "widget.grid.group.none": "รวมทั้งหมด",
  "widget.grid.group.pinned": "ที่ปักหมุดก่อน",
  "widget.grid.group_action": "จัดกลุ่มวิดเจ็ต",
  "widget.grid.group_by": "จัดกลุ่ม",
  "widget.grid.loading": "กำลังโหลดวิดเจ็ต",
  "widget.grid.others": "วิดเจ็ตอื่นๆ",
  "widget.grid.pinned_documents": "เอกสารที่ปักหมุด",
  "widget.grid.sort.created": "ใหม่สุดก่อน",
  "widget.grid.sort.name": "ชื่อ",
  "widget.grid.sort.updated": "อัปเดตล่าสุด",
  "widget.grid.sort_action": "เรียงลำดับวิดเจ็ต",
  "widget.grid.sort_by": "เรียงตาม",
  "widget.grid.title": "วิดเจ็ต",
  "widget.home.added": "เพิ่มในหน้าหลักแล้ว",
  "widget.home.failed": "ยังไม่ได้อัปเดตหน้าหลัก",
  "widget.home.removed": "นำออกจากหน้าหลักแล้ว",
};
