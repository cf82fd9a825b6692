/*
 * Indonesian states and messages for a phone call card, from dialing to hanging up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * An ellipsis marks the dialing, ringing and wrapping-up steps. "waiting" means the call needs the
 * user's answer, not that the user should wait.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "id"> = {
  "chat.phone_call.attempt": "Percobaan {number}",
  "chat.phone_call.cancel_failed": "Tidak bisa membatalkan panggilan. Coba lagi.",
  "chat.phone_call.cancelled": "Dibatalkan",
  "chat.phone_call.dialing": "Menelepon…",
  "chat.phone_call.failed": "Panggilan tidak tersambung",
  "chat.phone_call.live": "Sedang menelepon",
  "chat.phone_call.reply_placeholder": "Jawabanmu",
  "chat.phone_call.ringing": "Berdering…",
  "chat.phone_call.transcript_empty": "Belum ada yang berbicara.",
  "chat.phone_call.waiting": "Perlu jawabanmu",
  "chat.phone_call.wrapping_up": "Menutup telepon…",
};
