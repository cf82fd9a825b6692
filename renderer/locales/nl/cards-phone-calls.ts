/*
 * Provides the Dutch status text for a phone call, from dialing to hanging up, along with its
 * failures and the field for answering while the call waits on the user.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * Entries are sorted by key, so their order says nothing about the course of a call. A trailing
 * ellipsis marks the passing states: dialing, ringing and wrapping up.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "nl"> = {
  "chat.phone_call.attempt": "Poging {number}",
  "chat.phone_call.cancel_failed": "Het gesprek kon niet worden geannuleerd. Probeer het opnieuw.",
  "chat.phone_call.cancelled": "Geannuleerd",
  "chat.phone_call.dialing": "Bellen…",
  "chat.phone_call.failed": "Het bellen is niet gelukt",
  "chat.phone_call.live": "Aan de telefoon",
  "chat.phone_call.reply_placeholder": "Je antwoord",
  "chat.phone_call.ringing": "Gaat over…",
  "chat.phone_call.transcript_empty": "Er is nog niets gezegd.",
  "chat.phone_call.waiting": "Heeft je antwoord nodig",
  "chat.phone_call.wrapping_up": "Ophangen…",
};
