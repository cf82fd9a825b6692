/*
 * Supplies the Danish texts for a phone call card, from dialling to hanging up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * "cancel_failed" means the call could not be stopped and may still be running, while "failed"
 * means it did not get through. {number} counts attempts, so 2 gives "Forsøg 2".
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "da"> = {
  "chat.phone_call.attempt": "Forsøg {number}",
  "chat.phone_call.cancel_failed": "Opkaldet kunne ikke annulleres. Prøv igen.",
  "chat.phone_call.cancelled": "Annulleret",
  "chat.phone_call.dialing": "Ringer op…",
  "chat.phone_call.failed": "Opkaldet gik ikke igennem",
  "chat.phone_call.live": "I telefonen",
  "chat.phone_call.reply_placeholder": "Dit svar",
  "chat.phone_call.ringing": "Ringer…",
  "chat.phone_call.transcript_empty": "Ingen har sagt noget endnu.",
  "chat.phone_call.waiting": "Mangler dit svar",
  "chat.phone_call.wrapping_up": "Lægger på…",
};
