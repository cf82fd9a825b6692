/*
 * Holds the Malay text for the progress of a phone call, from dialing to hanging up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * waiting tells the person that the call needs their answer, and reply_placeholder labels the
 * place for it. cancel_failed concerns the attempt to cancel, so it must not read like failed,
 * which is about the call itself.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "ms"> = {
  "chat.phone_call.attempt": "Percubaan {number}",
  "chat.phone_call.cancel_failed": "Tidak dapat membatalkan panggilan. Sila cuba lagi.",
  "chat.phone_call.cancelled": "Dibatalkan",
  "chat.phone_call.dialing": "Mendail…",
  "chat.phone_call.failed": "Panggilan tidak berjaya",
  "chat.phone_call.live": "Sedang bercakap di telefon",
  "chat.phone_call.reply_placeholder": "Jawapan anda",
  "chat.phone_call.ringing": "Berdering…",
  "chat.phone_call.transcript_empty": "Belum ada sesiapa berkata apa-apa.",
  "chat.phone_call.waiting": "Memerlukan jawapan anda",
  "chat.phone_call.wrapping_up": "Meletakkan telefon…",
};
