/*
 * Follows a phone call in Bokmål from dialing to hanging up, including questions that need the
 * user's answer.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * The ellipsis marks the passing stages of dialing, ringing and wrapping up. {number} is the
 * attempt, so 2 reads "Forsøk 2".
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "nb"> = {
  "chat.phone_call.attempt": "Forsøk {number}",
  "chat.phone_call.cancel_failed": "Kunne ikke avbryte samtalen. Prøv igjen.",
  "chat.phone_call.cancelled": "Avbrutt",
  "chat.phone_call.dialing": "Slår nummeret …",
  "chat.phone_call.failed": "Samtalen kom ikke gjennom",
  "chat.phone_call.live": "Snakker i telefonen",
  "chat.phone_call.reply_placeholder": "Svaret ditt",
  "chat.phone_call.ringing": "Det ringer …",
  "chat.phone_call.transcript_empty": "Ingen har sagt noe ennå.",
  "chat.phone_call.waiting": "Trenger svar fra deg",
  "chat.phone_call.wrapping_up": "Legger på …",
};
