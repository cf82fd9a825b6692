/*
 * Thai status text for a phone call shown in chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * Dialing, ringing and wrapping up end in an ellipsis as passing states, while the live state does
 * not. With {number} set to 2, the attempt label reads "ครั้งที่ 2".
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "th"> = {
  "chat.phone_call.attempt": "ครั้งที่ {number}",
  "chat.phone_call.cancel_failed": "ยกเลิกการโทรไม่ได้ ลองอีกครั้ง",
  "chat.phone_call.cancelled": "ยกเลิกแล้ว",
  "chat.phone_call.dialing": "กำลังต่อสาย…",
  "chat.phone_call.failed": "โทรไม่ติด",
  "chat.phone_call.live": "กำลังคุยสาย",
  "chat.phone_call.reply_placeholder": "คำตอบของคุณ",
  "chat.phone_call.ringing": "กำลังเรียกสาย…",
  "chat.phone_call.transcript_empty": "ยังไม่มีใครพูดอะไร",
  "chat.phone_call.waiting": "ต้องการคำตอบจากคุณ",
  "chat.phone_call.wrapping_up": "กำลังวางสาย…",
};
