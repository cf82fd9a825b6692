/*
 * Turkish wording for the live state of a phone call, its transcript and replies.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * The full stop after {number} is the Turkish ordinal mark: 2 gives "2. deneme", the second
 * attempt. The value must be a bare number, or the mark would be doubled.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "tr"> = {
  "chat.phone_call.attempt": "{number}. deneme",
  "chat.phone_call.cancel_failed": "Arama iptal edilemedi. Tekrar dene.",
  "chat.phone_call.cancelled": "İptal edildi",
  "chat.phone_call.dialing": "Numara çevriliyor…",
  "chat.phone_call.failed": "Arama bağlanmadı",
  "chat.phone_call.live": "Telefonda",
  "chat.phone_call.reply_placeholder": "Yanıtın",
  "chat.phone_call.ringing": "Çalıyor…",
  "chat.phone_call.transcript_empty": "Henüz kimse bir şey söylemedi.",
  "chat.phone_call.waiting": "Yanıtın gerekiyor",
  "chat.phone_call.wrapping_up": "Telefon kapatılıyor…",
};
