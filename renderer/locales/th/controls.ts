/*
 * Thai text for general interface controls such as the emoji picker, photo editor, panels and
 * reorderable lists, plus the prompt for discarding unsaved changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable entries follow one move: instructions, picked up, moved, then dropped or put back.
 * Space, the arrow keys and Escape are named in the text, so they must match the keys the control
 * handles. With {index} 2 and {total} 5 the user is told position 2 of 5, which reads correctly
 * only if counting starts at 1.
 */
export const controls: TranslationOf<typeof english, "th"> = {
  "controls.command_list.results": "ผลการค้นหา",
  "controls.emoji.failed": "โหลดอีโมจิไม่ได้",
  "controls.emoji.grid": "อีโมจิ",
  "controls.emoji.search": "ค้นหาอีโมจิ",
  "controls.photo_editor.stage": "ตำแหน่งรูปภาพ เลื่อนได้ด้วยปุ่มลูกศร",
  "controls.photo_editor.zoom": "ซูม",
  "controls.ready_to_open": "พร้อมแล้ว คลิกเพื่อเปิด",
  "controls.sidebar.resize": "ปรับขนาดแถบด้านข้าง",
  "controls.sortable.dropped": "วาง {title} ที่ตำแหน่ง {index} จาก {total} แล้ว",
  "controls.sortable.instructions":
    "กด Space เพื่อย้าย ใช้ปุ่มลูกศรเลือกตำแหน่ง แล้วกด Space เพื่อวาง หรือกด Escape เพื่อนำกลับที่เดิม",
  "controls.sortable.moved": "{title} อยู่ที่ตำแหน่ง {index} จาก {total}",
  "controls.sortable.picked_up": "หยิบ {title} ขึ้นมาแล้ว",
  "controls.sortable.put_back": "{title} กลับไปอยู่ที่เดิมแล้ว",
  "controls.toast.region": "การแจ้งเตือน",
  "panel.collapse": "ย่อแผง",
  "panel.expand": "ขยายแผง",
  "panel.more_actions": "คำสั่งเพิ่มเติม",
  "panel.resize": "ปรับขนาดแผง",
  "settings.profile.edit_photo": "แก้ไขรูปภาพ",
  "thread_settings.discard": "ทิ้ง",
  "thread_settings.discard_message": "การเปลี่ยนแปลงของคุณยังไม่ได้บันทึก",
  "thread_settings.discard_title": "ทิ้งการเปลี่ยนแปลงไหม",
  "thread_settings.keep_editing": "แก้ไขต่อ",
  "window.back_to_app": "กลับไปที่แอป",
};
