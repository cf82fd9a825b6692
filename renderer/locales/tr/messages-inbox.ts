/*
 * Supplies the Turkish wording for an inbox that shows Messages conversations next to Vesk chats,
 * including its permissions, setup, sending errors and feature switch. "Mesajlar" stands for the
 * Messages app in most of these texts, hence the capital and the apostrophe before endings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Two send outcomes must stay distinct: not_sent says the message did not go out and invites a
 * retry, while unknown says it may already have gone and asks for a fresh start, since a plain
 * retry could send it twice. The limit in too_long is written into the text, with the Turkish
 * thousands point, so it doesn't follow a changed limit by itself.
 */
export const messagesInbox: TranslationOf<typeof english, "tr"> = {
  "messages_inbox.automation":
    "Vesk’in Mesajlar ile gönderme izni yok. Bunu Sistem Ayarları’ndan değiştirebilirsin.",
  "messages_inbox.connect": "Bu sohbetleri görmek için ayarlarda Mesajlar’ı bağla.",
  "messages_inbox.conversation": "Mesajlar yazışması",
  "messages_inbox.draft_unavailable":
    "Burada yazmış olduğun şey açılamıyor, bu yüzden bu sohbette yazma kapalı.",
  "messages_inbox.enable": "Mesajlar gelen kutusu kapalı. Ayarlardan açabilirsin.",
  "messages_inbox.experiments": "Deneysel özellikler",
  "messages_inbox.flag.description": "SMS’lerin, sohbetlerinin arasında görünür.",
  "messages_inbox.flag.title": "Mesajlar gelen kutusu",
  "messages_inbox.more_chats": "Mesajlar’dan daha fazlası",
  "messages_inbox.new_chat": "Yeni SMS",
  "messages_inbox.not_sent": "Mesajlar uygulaması bunu göndermedi. Tekrar dene.",
  "messages_inbox.recipient": "Telefon numarası veya e-posta",
  "messages_inbox.recipient_hint": "Yalnızca bir kişi. Yurt dışındaki bir numara için ülke kodu gerekir.",
  "messages_inbox.refresh_failed": "Mesajlar uygulamasındaki son mesajlar yüklenemedi.",
  "messages_inbox.title": "Mesajlar",
  "messages_inbox.too_long": "Bu çok uzun. En fazla 4.000 karakter kullan.",
  "messages_inbox.unknown":
    "Bu zaten gönderilmiş olabilir. Yeniden göndermek için alanı temizleyip baştan yaz.",
  "sharing.next": "İleri",
};
