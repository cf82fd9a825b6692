/*
 * Turkish wording for cards in which the user shares information or accounts with the assistant,
 * or decides whether it may use a verification code that has arrived.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The wallet title has a thread-settings key although it is stored here; the wallet description
 * and boundary texts with the same prefix are in the access catalogue, so a change of term touches
 * both. {host} is followed by "için", which needs no ending on the address.
 */
export const cardsAccess: TranslationOf<typeof english, "tr"> = {
  "chat.tool.access.accounts_description": "Vesk bunları bu sohbette kullanabilir.",
  "chat.tool.access.choose_accounts": "Hesap seç",
  "chat.tool.access.share": "Paylaş",
  "chat.tool.access.shared": "{source} paylaşıldı",
  "chat.tool.access.status.declined": "Bunu reddettin.",
  "chat.tool.access.status.expired": "Bu isteğin süresi doldu.",
  "chat.tool.access.status.waiting": "Yanıtın Vesk’e henüz ulaşmadı.",
  "messages.code_review.caution":
    "Koda sahip olan biri senin hesabınla giriş yapabilir. Kodu yalnızca Vesk’ten bunu sen istediysen paylaş.",
  "messages.code_review.failed": "Yanıtın ulaşmadı. Tekrar dene.",
  "messages.code_review.label": "Doğrulama kodu onayı",
  "messages.code_review.question": "Vesk bu kodu {host} için kullanabilir mi?",
  "messages.code_review.received": "Alındı: {time}",
  "messages.code_review.sender": "Gönderen: {sender}",
  "messages.code_review.unknown_sender": "Gönderen bilinmiyor",
  "messages.code_review.use": "Kodu kullan",
  "thread_settings.access.connections.wallet_title": "Kasa",
};
