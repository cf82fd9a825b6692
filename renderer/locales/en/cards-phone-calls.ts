/*
 * Texts for a phone call, from dialing to hanging up, and for the answer it may need from the
 * person.
 */
import type { Catalogue } from "@/renderer/locales/catalogue";

/**
 * `cancel_failed` is about the attempt to cancel, `failed` about the call itself. `en` spreads
 * these keys, so a later module repeating one would replace its text.
 */
export const cardsPhoneCalls = {
  "chat.phone_call.attempt": "Attempt {number}",
  "chat.phone_call.cancel_failed": "The call couldn’t be canceled. Try again.",
  "chat.phone_call.cancelled": "Canceled",
  "chat.phone_call.dialing": "Dialing…",
  "chat.phone_call.failed": "The call didn’t go through",
  "chat.phone_call.live": "On the phone",
  "chat.phone_call.reply_placeholder": "Your answer",
  "chat.phone_call.ringing": "Ringing…",
  "chat.phone_call.transcript_empty": "Nobody has said anything yet.",
  "chat.phone_call.waiting": "Needs your answer",
  "chat.phone_call.wrapping_up": "Hanging up…",
} as const satisfies Catalogue;
