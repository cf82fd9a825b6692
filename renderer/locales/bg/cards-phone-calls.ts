/*
 * Gives Bulgarian status text for a phone call card, from dialing and ringing through the live
 * conversation to its end.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * Ongoing states end in an ellipsis, finished ones such as "Отменено" don't. For attempt, number 2
 * gives "Опит 2".
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "bg"> = {
  "chat.phone_call.attempt": "Опит {number}",
  "chat.phone_call.cancel_failed": "Обаждането не можа да се отмени. Опитайте отново.",
  "chat.phone_call.cancelled": "Отменено",
  "chat.phone_call.dialing": "Набира се…",
  "chat.phone_call.failed": "Обаждането не се осъществи",
  "chat.phone_call.live": "Говори по телефона",
  "chat.phone_call.reply_placeholder": "Вашият отговор",
  "chat.phone_call.ringing": "Звъни…",
  "chat.phone_call.transcript_empty": "Още никой не е казал нищо.",
  "chat.phone_call.waiting": "Нужен е отговорът ви",
  "chat.phone_call.wrapping_up": "Разговорът приключва…",
};
