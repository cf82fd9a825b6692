/*
 * Thai text for sharing contacts or the user's location from a chat card.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * Both "blocked" entries send the user to the system settings, because access is granted there;
 * the error entries suggest a retry instead.
 */
export const cardsLocation: TranslationOf<typeof english, "th"> = {
  "chat.tool.contacts.blocked": "อนุญาตให้ Vesk ใช้รายชื่อของคุณในการตั้งค่าระบบ",
  "chat.tool.contacts.shared": "แชร์รายชื่อแล้ว",
  "chat.tool.location.blocked": "อนุญาตให้ Vesk ใช้ตำแหน่งที่ตั้งของคุณในการตั้งค่าระบบ",
  "chat.tool.location.shared": "แชร์ตำแหน่งที่ตั้งแล้ว",
  "contacts.error.title": "แชร์รายชื่อของคุณไม่ได้ ลองอีกครั้ง",
  "location.error.unavailable": "Mac เครื่องนี้ไม่รู้ว่าอยู่ที่ไหนในขณะนี้ ลองอีกครั้ง",
};
