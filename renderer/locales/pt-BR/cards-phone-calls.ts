/*
 * Labels the stages of a phone call that Vesk makes, from dialing to hanging up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * "Discando…" and "Chamando…" mark different stages, placing the call and waiting for someone to
 * pick up, and shouldn't be merged. "Cancelada" agrees with "chamada".
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "pt-BR"> = {
  "chat.phone_call.attempt": "Tentativa {number}",
  "chat.phone_call.cancel_failed": "Não foi possível cancelar a chamada. Tente novamente.",
  "chat.phone_call.cancelled": "Cancelada",
  "chat.phone_call.dialing": "Discando…",
  "chat.phone_call.failed": "A chamada não foi completada",
  "chat.phone_call.live": "Ao telefone",
  "chat.phone_call.reply_placeholder": "Sua resposta",
  "chat.phone_call.ringing": "Chamando…",
  "chat.phone_call.transcript_empty": "Ninguém disse nada ainda.",
  "chat.phone_call.waiting": "Precisa da sua resposta",
  "chat.phone_call.wrapping_up": "Desligando…",
};
