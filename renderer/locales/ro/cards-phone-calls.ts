/*
 * Gives the Romanian wording for a phone call as it moves from dialing to ringing, live and
 * wrapping up, or ends cancelled or failed. The English table is imported purely as a type, so
 * this module loads none of its strings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * Anulat is masculine singular to agree with apel (call); naming the call with a feminine noun
 * would require Anulată.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "ro"> = {
  "chat.phone_call.attempt": "Încercarea {number}",
  "chat.phone_call.cancel_failed": "Nu s-a putut anula apelul. Încearcă din nou.",
  "chat.phone_call.cancelled": "Anulat",
  "chat.phone_call.dialing": "Se formează numărul…",
  "chat.phone_call.failed": "Apelul nu a reușit",
  "chat.phone_call.live": "La telefon",
  "chat.phone_call.reply_placeholder": "Răspunsul tău",
  "chat.phone_call.ringing": "Sună…",
  "chat.phone_call.transcript_empty": "Nimeni nu a spus nimic încă.",
  "chat.phone_call.waiting": "Are nevoie de răspunsul tău",
  "chat.phone_call.wrapping_up": "Se încheie apelul…",
};
