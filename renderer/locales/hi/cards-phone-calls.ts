/*
 * Tracks a phone call in Hindi from dialing and ringing, through the live talk, to its end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * cancel_failed means the call could not be cancelled, whereas failed means it did not connect. A
 * trailing ellipsis marks the stages still in progress.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "hi"> = {
  "chat.phone_call.attempt": "कोशिश {number}",
  "chat.phone_call.cancel_failed": "कॉल रद्द नहीं हो सकी। फिर से कोशिश करें।",
  "chat.phone_call.cancelled": "रद्द की गई",
  "chat.phone_call.dialing": "डायल हो रहा है…",
  "chat.phone_call.failed": "कॉल नहीं लगी",
  "chat.phone_call.live": "फ़ोन पर बात जारी है",
  "chat.phone_call.reply_placeholder": "आपका जवाब",
  "chat.phone_call.ringing": "घंटी बज रही है…",
  "chat.phone_call.transcript_empty": "अभी किसी ने कुछ नहीं कहा है।",
  "chat.phone_call.waiting": "आपका जवाब चाहिए",
  "chat.phone_call.wrapping_up": "कॉल समाप्त हो रही है…",
};
