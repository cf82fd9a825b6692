/*
 * Supplies the Latin American Spanish status and action texts for a phone call, from dialling to
 * hanging up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * "Cancelada" is feminine because it describes "la llamada". {number} stays in English as a
 * placeholder name; with 2 the first entry reads "Intento 2".
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "es-419"> = {
  "chat.phone_call.attempt": "Intento {number}",
  "chat.phone_call.cancel_failed": "No se pudo cancelar la llamada. Vuelve a intentarlo.",
  "chat.phone_call.cancelled": "Cancelada",
  "chat.phone_call.dialing": "Marcando…",
  "chat.phone_call.failed": "La llamada no entró",
  "chat.phone_call.live": "Al teléfono",
  "chat.phone_call.reply_placeholder": "Tu respuesta",
  "chat.phone_call.ringing": "Sonando…",
  "chat.phone_call.transcript_empty": "Nadie ha dicho nada todavía.",
  "chat.phone_call.waiting": "Necesita tu respuesta",
  "chat.phone_call.wrapping_up": "Colgando…",
};
