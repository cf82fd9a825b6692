/*
 * Supplies the `es` text for the progress of a phone call, its transcript and its failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * "Cancelada" is feminine to agree with "llamada". The ellipsis marks passing stages such as
 * "Marcando…" and "Colgando…", while settled states go without it.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "es"> = {
  "chat.phone_call.attempt": "Intento {number}",
  "chat.phone_call.cancel_failed": "No se ha podido cancelar la llamada. Inténtalo de nuevo.",
  "chat.phone_call.cancelled": "Cancelada",
  "chat.phone_call.dialing": "Marcando…",
  "chat.phone_call.failed": "No se ha podido completar la llamada",
  "chat.phone_call.live": "Al teléfono",
  "chat.phone_call.reply_placeholder": "Tu respuesta",
  "chat.phone_call.ringing": "Sonando…",
  "chat.phone_call.transcript_empty": "Aún no ha hablado nadie.",
  "chat.phone_call.waiting": "Necesita tu respuesta",
  "chat.phone_call.wrapping_up": "Colgando…",
};
