/*
 * Follows a phone call through its states in Traditional Chinese, from dialing and ringing to
 * hanging up, failing or being cancelled.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * `{number}` fills an ordinal, so it counts from 1: 2 reads 第 2 次嘗試.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.phone_call.attempt": "第 {number} 次嘗試",
  "chat.phone_call.cancel_failed": "無法取消電話。請再試一次。",
  "chat.phone_call.cancelled": "已取消",
  "chat.phone_call.dialing": "正在撥號…",
  "chat.phone_call.failed": "電話沒有接通",
  "chat.phone_call.live": "通話中",
  "chat.phone_call.reply_placeholder": "你的回答",
  "chat.phone_call.ringing": "響鈴中…",
  "chat.phone_call.transcript_empty": "還沒有人說話。",
  "chat.phone_call.waiting": "需要你回答",
  "chat.phone_call.wrapping_up": "正在掛斷…",
};
