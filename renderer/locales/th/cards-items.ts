/*
 * Thai text for product cards and lists of offers, including prices and billing intervals.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsItems as english } from "@/renderer/locales/en/cards-items";

/**
 * Intervals come in two sets: "every.day" has no number, while "every_count.day" with a count of 3
 * reads "ทุก 3 วัน". The interval's zero form repeats its other form, but "offers.count" uses zero
 * to say there are no options. In the buy and compare requests {url} comes last with a space
 * before it, so the link stays separate from the Thai words.
 */
export const cardsItems: TranslationOf<typeof english, "th"> = {
  "chat.price.unconfirmed": "ราคายังไม่ยืนยัน",
  "chat.tool.items.buy": "ซื้อชิ้นนี้",
  "chat.tool.items.buy_request": "ช่วยซื้อ “{title}” ให้หน่อย: {url}",
  "chat.tool.items.checked": "ตรวจสอบเมื่อ {date}",
  "chat.tool.items.compare": "เปรียบเทียบ",
  "chat.tool.items.compare_request": "“{title}” เทียบกับตัวอื่นแล้วเป็นยังไงบ้าง {url}",
  "chat.tool.items.open_product": "เปิดหน้าสินค้า",
  "chat.tool.offers.choice": "เอา “{offer}” ของ {title}",
  "chat.tool.offers.choose": "เลือกอันนี้",
  "chat.tool.offers.choose_named": "เลือก {offer}",
  "chat.tool.offers.count": { zero: "ไม่มีตัวเลือก", other: "{count} ตัวเลือก" },
  "chat.tool.offers.every.day": "ทุกวัน",
  "chat.tool.offers.every.month": "ทุกเดือน",
  "chat.tool.offers.every.week": "ทุกสัปดาห์",
  "chat.tool.offers.every.year": "ทุกปี",
  "chat.tool.offers.every_count.day": { zero: "ทุก {count} วัน", other: "ทุก {count} วัน" },
  "chat.tool.offers.every_count.month": { zero: "ทุก {count} เดือน", other: "ทุก {count} เดือน" },
  "chat.tool.offers.every_count.week": { zero: "ทุก {count} สัปดาห์", other: "ทุก {count} สัปดาห์" },
  "chat.tool.offers.every_count.year": { zero: "ทุก {count} ปี", other: "ทุก {count} ปี" },
  "chat.tool.offers.showcase_title": "ตัวเลือกทั้งหมด",
  "chat.tool.offers.view_all": "ดูทั้งหมด",
};
