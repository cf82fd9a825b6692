/*
 * Provides the Ukrainian text for following a phone call, from dialling and ringing through the
 * conversation to its end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * Cancel_failed concerns the attempt to stop a call, not the call itself, which has its own failed
 * text. "Спроба {number}" needs no plural forms.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "uk"> = {
  "chat.phone_call.attempt": "Спроба {number}",
  "chat.phone_call.cancel_failed": "Не вдалося скасувати дзвінок. Спробуй ще раз.",
  "chat.phone_call.cancelled": "Скасовано",
  "chat.phone_call.dialing": "Набирання номера…",
  "chat.phone_call.failed": "Не вдалося додзвонитися",
  "chat.phone_call.live": "Триває розмова",
  "chat.phone_call.reply_placeholder": "Твоя відповідь",
  "chat.phone_call.ringing": "Ідуть гудки…",
  "chat.phone_call.transcript_empty": "Ще ніхто нічого не сказав.",
  "chat.phone_call.waiting": "Потрібна твоя відповідь",
  "chat.phone_call.wrapping_up": "Завершуємо розмову…",
};
