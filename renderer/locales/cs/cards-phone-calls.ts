/*
 * Supplies the Czech status and error text for a phone call followed from the chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * An ellipsis marks the passing stages of dialing, ringing and hanging up; settled states have
 * none. {number} follows its noun, so “Pokus 2” needs no plural forms.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "cs"> = {
  "chat.phone_call.attempt": "Pokus {number}",
  "chat.phone_call.cancel_failed": "Hovor se nepodařilo zrušit. Zkuste to znovu.",
  "chat.phone_call.cancelled": "Zrušeno",
  "chat.phone_call.dialing": "Vytáčení…",
  "chat.phone_call.failed": "Hovor se nespojil",
  "chat.phone_call.live": "Hovor probíhá",
  "chat.phone_call.reply_placeholder": "Vaše odpověď",
  "chat.phone_call.ringing": "Vyzvánění…",
  "chat.phone_call.transcript_empty": "Zatím nikdo nic neřekl.",
  "chat.phone_call.waiting": "Potřebuje vaši odpověď",
  "chat.phone_call.wrapping_up": "Zavěšování…",
};
