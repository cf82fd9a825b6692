/*
 * Simplified Chinese status text for a phone call, from dialing to hanging up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * {number} sits inside an ordinal, so 2 reads 第 2 次尝试; it has to be counted from one.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.phone_call.attempt": "第 {number} 次尝试",
  "chat.phone_call.cancel_failed": "无法取消通话。请重试。",
  "chat.phone_call.cancelled": "已取消",
  "chat.phone_call.dialing": "正在拨号…",
  "chat.phone_call.failed": "电话没有打通",
  "chat.phone_call.live": "正在通电话",
  "chat.phone_call.reply_placeholder": "你的回答",
  "chat.phone_call.ringing": "正在响铃…",
  "chat.phone_call.transcript_empty": "还没有人说话。",
  "chat.phone_call.waiting": "需要你回答",
  "chat.phone_call.wrapping_up": "正在挂断…",
};
