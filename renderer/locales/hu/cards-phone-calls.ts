/*
 * Gives the Hungarian text for the stages of a phone call card.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * The dot after {number} makes a Hungarian ordinal, so pass a bare number: 2 gives "2.
 * próbálkozás". cancel_failed concerns the attempt to stop a call, not the call itself.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "hu"> = {
  "chat.phone_call.attempt": "{number}. próbálkozás",
  "chat.phone_call.cancel_failed": "Nem sikerült megszakítani a hívást. Próbáld újra.",
  "chat.phone_call.cancelled": "Megszakítva",
  "chat.phone_call.dialing": "Tárcsázás…",
  "chat.phone_call.failed": "Nem sikerült a hívás",
  "chat.phone_call.live": "Telefonál",
  "chat.phone_call.reply_placeholder": "A válaszod",
  "chat.phone_call.ringing": "Kicseng…",
  "chat.phone_call.transcript_empty": "Még senki sem mondott semmit.",
  "chat.phone_call.waiting": "A válaszodra vár",
  "chat.phone_call.wrapping_up": "A hívás befejezése…",
};
