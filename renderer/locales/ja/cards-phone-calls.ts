import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

export const cardsPhoneCalls: TranslationOf<typeof english, "ja"> = {
  "chat.phone_call.attempt": "{number}回目",
  "chat.phone_call.cancel_failed": "電話をキャンセルできませんでした。もう一度お試しください。",
  "chat.phone_call.cancelled": "キャンセル済み",
  "chat.phone_call.dialing": "発信中…",
  "chat.phone_call.failed": "電話がつながりませんでした",
  "chat.phone_call.live": "通話中",
  "chat.phone_call.reply_placeholder": "返事",
  "chat.phone_call.ringing": "呼び出し中…",
  "chat.phone_call.transcript_empty": "まだ誰も話していません。",
  "chat.phone_call.waiting": "返事が必要です",
  "chat.phone_call.wrapping_up": "電話を切っています…",
};
