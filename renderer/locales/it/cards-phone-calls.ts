/*
 * Provides the Italian status lines and prompts for a phone call as it dials, rings, goes live,
 * waits for an answer and ends.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * Annullata is feminine to agree with chiamata. The trailing ellipsis marks steps still in
 * progress, so the settled states, cancelled and failed, go without it.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "it"> = {
  "chat.phone_call.attempt": "Tentativo {number}",
  "chat.phone_call.cancel_failed": "Impossibile annullare la chiamata. Riprova.",
  "chat.phone_call.cancelled": "Annullata",
  "chat.phone_call.dialing": "Composizione del numero…",
  "chat.phone_call.failed": "La chiamata non è riuscita",
  "chat.phone_call.live": "Al telefono",
  "chat.phone_call.reply_placeholder": "La tua risposta",
  "chat.phone_call.ringing": "Sta squillando…",
  "chat.phone_call.transcript_empty": "Nessuno ha ancora detto nulla.",
  "chat.phone_call.waiting": "Serve la tua risposta",
  "chat.phone_call.wrapping_up": "Sta riagganciando…",
};
