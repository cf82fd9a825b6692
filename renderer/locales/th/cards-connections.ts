/*
 * Thai text for the card that connects or reconnects an account, or has Vesk create one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * The entries "continue_request" and "register_message" are phrased as the user speaking to Vesk,
 * so they must stay requests and not become status text. {account} and {provider} are separate
 * slots and cannot be swapped. "registration_failed" says the request never arrived and invites a
 * retry, while "registration_refused" points to connecting an existing account.
 */
export const cardsConnections: TranslationOf<typeof english, "th"> = {
  "chat.tool.connect": "เชื่อมต่อ",
  "chat.tool.connection.connected": "เชื่อมต่อ {provider} แล้ว",
  "chat.tool.connection.continue": "ดำเนินการต่อ",
  "chat.tool.connection.continue_request": "เชื่อมต่อ {account} แล้ว ทำต่อได้เลย",
  "chat.tool.connection.disconnected": "ยกเลิกการเชื่อมต่อ {provider} แล้ว",
  "chat.tool.connection.reconnect_accessibility": "เชื่อมต่อ {provider} ใหม่",
  "chat.tool.connection.reconnect_required": "เชื่อมต่อ {account} อีกครั้ง",
  "chat.tool.connection.register_accessibility": "สร้างให้ฉัน: บัญชี {provider}",
  "chat.tool.connection.register_message": "ช่วยสร้างบัญชี {provider} ให้หน่อย",
  "chat.tool.connection.register_short": "สร้างให้ฉัน",
  "chat.tool.connection.registration_connected": "บัญชีของคุณพร้อมแล้ว",
  "chat.tool.connection.registration_failed": "คำขอของคุณส่งไปไม่ถึง ลองอีกครั้ง",
  "chat.tool.connection.registration_pending": "กำลังขอสร้างบัญชี…",
  "chat.tool.connection.registration_refused": "Vesk สร้างบัญชีไม่ได้ คุณเชื่อมต่อบัญชีของคุณเองได้",
  "chat.tool.connection.registration_requested": "Vesk กำลังสร้างบัญชีให้คุณ",
  "chat.tool.connection.update_access": "อัปเดตสิทธิ์เข้าถึง",
};
