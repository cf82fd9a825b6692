/*
 * Holds the Arabic texts for the progress of a phone call, its transcript and the person's
 * replies.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * "cancelled" is feminine to agree with the word for call, and it would need another form beside a
 * masculine noun.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "ar"> = {
  "chat.phone_call.attempt": "المحاولة {number}",
  "chat.phone_call.cancel_failed": "تعذّر إلغاء المكالمة. حاول مجددًا.",
  "chat.phone_call.cancelled": "أُلغيت",
  "chat.phone_call.dialing": "جارٍ طلب الرقم…",
  "chat.phone_call.failed": "لم تنجح المكالمة",
  "chat.phone_call.live": "المكالمة جارية",
  "chat.phone_call.reply_placeholder": "إجابتك",
  "chat.phone_call.ringing": "يرنّ…",
  "chat.phone_call.transcript_empty": "لم يقل أحد شيئًا بعد.",
  "chat.phone_call.waiting": "يحتاج إلى إجابتك",
  "chat.phone_call.wrapping_up": "جارٍ إنهاء المكالمة…",
};
