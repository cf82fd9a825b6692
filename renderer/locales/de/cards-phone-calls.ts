/*
 * Gives a phone call its German status texts, from dialing and ringing through the live call to
 * hanging up, along with failure, cancellation and the wait for a reply.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * {number} is a slot and must keep its spelling: 2 reads "Versuch 2". Dialing, ringing and hanging
 * up end in an ellipsis as passing states.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "de"> = {
  "chat.phone_call.attempt": "Versuch {number}",
  "chat.phone_call.cancel_failed": "Der Anruf konnte nicht abgebrochen werden. Versuch es noch einmal.",
  "chat.phone_call.cancelled": "Abgebrochen",
  "chat.phone_call.dialing": "Wird gewählt …",
  "chat.phone_call.failed": "Der Anruf kam nicht zustande",
  "chat.phone_call.live": "Am Telefon",
  "chat.phone_call.reply_placeholder": "Deine Antwort",
  "chat.phone_call.ringing": "Es klingelt …",
  "chat.phone_call.transcript_empty": "Noch hat niemand etwas gesagt.",
  "chat.phone_call.waiting": "Braucht deine Antwort",
  "chat.phone_call.wrapping_up": "Wird aufgelegt …",
};
