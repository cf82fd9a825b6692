import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

export const cardsPhoneCalls: TranslationOf<typeof english, "sv"> = {
  "chat.phone_call.attempt": "Försök {number}",
  "chat.phone_call.cancel_failed": "Det gick inte att avbryta samtalet. Försök igen.",
  "chat.phone_call.cancelled": "Avbrutet",
  "chat.phone_call.dialing": "Slår numret…",
  "chat.phone_call.failed": "Samtalet kom inte fram",
  "chat.phone_call.live": "Samtal pågår",
  "chat.phone_call.reply_placeholder": "Ditt svar",
  "chat.phone_call.ringing": "Ringer…",
  "chat.phone_call.transcript_empty": "Ingen har sagt något än.",
  "chat.phone_call.waiting": "Behöver ditt svar",
  "chat.phone_call.wrapping_up": "Lägger på…",
};
