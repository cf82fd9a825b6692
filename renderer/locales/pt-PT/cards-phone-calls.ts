/*
 * European Portuguese status text for a phone call card, from dialling and ringing through the
 * live call to hanging up, cancellation or failure.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * "Cancelada" is feminine to agree with "chamada". Ongoing states use "A" plus an infinitive, the
 * European Portuguese progressive, as in "A marcar…"; a gerund would read as Brazilian.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "pt-PT"> = {
  "chat.phone_call.attempt": "Tentativa {number}",
  "chat.phone_call.cancel_failed": "Não foi possível cancelar a chamada. Tenta novamente.",
  "chat.phone_call.cancelled": "Cancelada",
  "chat.phone_call.dialing": "A marcar…",
  "chat.phone_call.failed": "Não foi possível fazer a chamada",
  "chat.phone_call.live": "Ao telefone",
  "chat.phone_call.reply_placeholder": "A tua resposta",
  "chat.phone_call.ringing": "A tocar…",
  "chat.phone_call.transcript_empty": "Ainda ninguém disse nada.",
  "chat.phone_call.waiting": "Precisa da tua resposta",
  "chat.phone_call.wrapping_up": "A desligar…",
};
