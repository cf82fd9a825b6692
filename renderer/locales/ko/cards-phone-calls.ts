/*
 * Supplies the Korean wording for the stages of a phone call, from dialing and ringing to hanging
 * up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * waiting means an answer is needed from the user, not that the line is still connecting. attempt
 * is an ordinal, so a {number} of 2 reads "2번째 시도".
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "ko"> = {
  "chat.phone_call.attempt": "{number}번째 시도",
  "chat.phone_call.cancel_failed": "전화를 취소하지 못했어요. 다시 시도해 주세요.",
  "chat.phone_call.cancelled": "취소됨",
  "chat.phone_call.dialing": "전화 거는 중…",
  "chat.phone_call.failed": "전화가 연결되지 않았어요",
  "chat.phone_call.live": "통화 중",
  "chat.phone_call.reply_placeholder": "답변",
  "chat.phone_call.ringing": "벨이 울리는 중…",
  "chat.phone_call.transcript_empty": "아직 아무도 말하지 않았어요.",
  "chat.phone_call.waiting": "답변이 필요해요",
  "chat.phone_call.wrapping_up": "전화 끊는 중…",
};
