import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

export const cardsPhoneCalls: TranslationOf<typeof english, "ru"> = {
  "chat.phone_call.attempt": "Попытка {number}",
  "chat.phone_call.cancel_failed": "Не удалось отменить звонок. Попробуй ещё раз.",
  "chat.phone_call.cancelled": "Отменён",
  "chat.phone_call.dialing": "Набираем номер…",
  "chat.phone_call.failed": "Дозвониться не удалось",
  "chat.phone_call.live": "Идёт разговор",
  "chat.phone_call.reply_placeholder": "Твой ответ",
  "chat.phone_call.ringing": "Идут гудки…",
  "chat.phone_call.transcript_empty": "Пока никто ничего не сказал.",
  "chat.phone_call.waiting": "Нужен твой ответ",
  "chat.phone_call.wrapping_up": "Завершаем разговор…",
};
