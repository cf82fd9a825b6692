/*
 * Polish texts for a phone call card, following the call from dialling to its end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * Dialling, ringing, live and wrapping up are separate stages with their own wording.
 * `cancel_failed` concerns the cancel request, not the call, so it must not be confused with
 * `failed`, which says nobody was reached.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "pl"> = {
  "chat.phone_call.attempt": "Próba {number}",
  "chat.phone_call.cancel_failed": "Nie udało się anulować rozmowy. Spróbuj ponownie.",
  "chat.phone_call.cancelled": "Anulowano",
  "chat.phone_call.dialing": "Wybieranie numeru…",
  "chat.phone_call.failed": "Nie udało się dodzwonić",
  "chat.phone_call.live": "Trwa rozmowa",
  "chat.phone_call.reply_placeholder": "Twoja odpowiedź",
  "chat.phone_call.ringing": "Dzwoni…",
  "chat.phone_call.transcript_empty": "Nikt jeszcze nic nie powiedział.",
  "chat.phone_call.waiting": "Czeka na Twoją odpowiedź",
  "chat.phone_call.wrapping_up": "Kończenie rozmowy…",
};
