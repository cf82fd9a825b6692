/*
 * Names the stages of a phone call in Bengali, from dialing through to hanging up, failure or
 * cancellation.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * Dialing, ringing and wrapping up end in an ellipsis because they are passing stages; a live call
 * and a wait for the user's answer do not.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "bn"> = {
  "chat.phone_call.attempt": "চেষ্টা {number}",
  "chat.phone_call.cancel_failed": "কলটি বাতিল করা যায়নি। আবার চেষ্টা করুন।",
  "chat.phone_call.cancelled": "বাতিল করা হয়েছে",
  "chat.phone_call.dialing": "ডায়াল করা হচ্ছে…",
  "chat.phone_call.failed": "কলটি লাগেনি",
  "chat.phone_call.live": "ফোনে কথা চলছে",
  "chat.phone_call.reply_placeholder": "আপনার উত্তর",
  "chat.phone_call.ringing": "রিং হচ্ছে…",
  "chat.phone_call.transcript_empty": "এখনও কেউ কিছু বলেননি।",
  "chat.phone_call.waiting": "আপনার উত্তর দরকার",
  "chat.phone_call.wrapping_up": "ফোন রাখা হচ্ছে…",
};
