/*
 * Thai text shared by several chat cards: whom Vesk has asked for something, how far a send has
 * got and how many steps are done.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * "asked.others" and "asked.someone" are bare noun phrases that fit where {name} stands in the
 * sentences around them. "send.unknown" says the item may already have gone out, so it must not be
 * worded like "send.failed", which could prompt a second send. With a count of 3, passes read
 * "บัตรผ่าน 3 ใบ"; the noun keeps the same form for any number.
 */
export const cards: TranslationOf<typeof english, "th"> = {
  "chat.tool.apple_pass.count": { zero: "บัตรผ่าน {count} ใบ", other: "บัตรผ่าน {count} ใบ" },
  "chat.tool.asked.connect": "Vesk ขอให้ {name} เชื่อมต่อ {title}",
  "chat.tool.asked.fill": "Vesk ขอให้ {name} กรอก {title}",
  "chat.tool.asked.others": "บางคน",
  "chat.tool.asked.share": "Vesk ขอให้ {name} แชร์ {source}",
  "chat.tool.asked.share_contacts": "Vesk ขอให้ {name} แชร์รายชื่อ",
  "chat.tool.asked.share_location": "Vesk ขอให้ {name} แชร์ตำแหน่งที่ตั้ง",
  "chat.tool.asked.share_memory": "Vesk ขอให้ {name} แชร์ข้อมูลส่วนตัวที่ Vesk จำได้",
  "chat.tool.asked.share_wallet": "Vesk ขอให้ {name} แชร์บางอย่างจากตู้นิรภัย",
  "chat.tool.asked.someone": "ใครบางคน",
  "chat.tool.browser.earlier_steps": { zero: "{count} ขั้นตอนก่อนหน้า", other: "{count} ขั้นตอนก่อนหน้า" },
  "chat.tool.awaited": "{name} เป็นคนตัดสินใจ",
  "chat.tool.changed": "เนื้อหานี้เปลี่ยนไปแล้วตั้งแต่คุณอ่าน ตรวจดูอีกครั้ง",
  "chat.tool.chosen": "ตัวเลือกของคุณ",
  "chat.tool.send.failed": "ส่งไม่สำเร็จ",
  "chat.tool.send.sending": "กำลังส่ง…",
  "chat.tool.send.sent": "ส่งแล้ว",
  "chat.tool.send.unknown": "อาจส่งไปแล้ว",
  "chat.tool.steps_done": { zero: "เสร็จแล้ว {count} ขั้นตอน", other: "เสร็จแล้ว {count} ขั้นตอน" },
};
