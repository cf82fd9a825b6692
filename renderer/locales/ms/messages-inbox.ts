/*
 * Words the Malay side of an inbox that shows text messages from the Messages app beside the
 * user's chats. Capitalised "Mesej" names that app, while lower-case "mesej" means a message, and
 * "Tetapan Sistem" likewise points to the system's settings rather than the app's own.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * A failed send and an unknown outcome need different advice. The first invites another try; the
 * second says the text may already have gone out and asks the user to clear the field and write
 * again, because a plain retry could deliver it twice. The 4,000-character limit is fixed in its
 * sentence.
 */
export const messagesInbox: TranslationOf<typeof english, "ms"> = {
  "messages_inbox.automation":
    "Vesk tidak dibenarkan menghantar melalui Mesej. Anda boleh mengubahnya dalam Tetapan Sistem.",
  "messages_inbox.connect": "Sambungkan Mesej dalam tetapan untuk melihat sembang ini.",
  "messages_inbox.conversation": "Perbualan Mesej",
  "messages_inbox.draft_unavailable":
    "Apa yang telah anda tulis di sini tidak dapat dibuka, jadi penulisan dimatikan dalam sembang ini.",
  "messages_inbox.enable": "Peti masuk Mesej dimatikan. Anda boleh menghidupkannya dalam tetapan.",
  "messages_inbox.experiments": "Eksperimen",
  "messages_inbox.flag.description": "Mesej teks anda muncul bersama sembang anda.",
  "messages_inbox.flag.title": "Peti masuk Mesej",
  "messages_inbox.more_chats": "Lagi daripada Mesej",
  "messages_inbox.new_chat": "Mesej teks baharu",
  "messages_inbox.not_sent": "Tidak dapat menghantar ini melalui aplikasi Mesej. Sila cuba lagi.",
  "messages_inbox.recipient": "Nombor telefon atau e-mel",
  "messages_inbox.recipient_hint": "Untuk seorang sahaja. Nombor luar negara memerlukan kod negaranya.",
  "messages_inbox.refresh_failed": "Tidak dapat memuatkan mesej terkini daripada aplikasi Mesej.",
  "messages_inbox.title": "Mesej",
  "messages_inbox.too_long": "Mesej itu terlalu panjang. Sila gunakan tidak lebih daripada 4,000 aksara.",
  "messages_inbox.unknown":
    "Ini mungkin sudah dihantar. Untuk menghantarnya semula, kosongkan medan dan tulis semula.",
  "sharing.next": "Seterusnya",
};
