/*
 * Indonesian text for showing and sending conversations of the Mac's Messages app among the user's
 * chats. It covers setup, permission, addressing and sending problems.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Capitalised "Pesan" is the app's name, as in "aplikasi Pesan". "not_sent" invites a retry, but
 * "unknown" says the message may have gone out and asks the user to clear the field and write it
 * again, which makes a duplicate a deliberate act. The dot in 4.000 groups thousands: four
 * thousand characters.
 */
export const messagesInbox: TranslationOf<typeof english, "id"> = {
  "messages_inbox.automation":
    "Vesk tidak diizinkan mengirim dengan aplikasi Pesan. Kamu bisa mengubahnya di Pengaturan Sistem.",
  "messages_inbox.connect": "Hubungkan aplikasi Pesan di pengaturan untuk melihat obrolan ini.",
  "messages_inbox.conversation": "Percakapan di aplikasi Pesan",
  "messages_inbox.draft_unavailable":
    "Tidak bisa membuka yang sudah kamu tulis di sini, jadi menulis dinonaktifkan di obrolan ini.",
  "messages_inbox.enable": "Kotak masuk Pesan dinonaktifkan. Kamu bisa mengaktifkannya di pengaturan.",
  "messages_inbox.experiments": "Eksperimen",
  "messages_inbox.flag.description": "Pesan teksmu muncul di antara obrolanmu.",
  "messages_inbox.flag.title": "Kotak masuk Pesan",
  "messages_inbox.more_chats": "Lainnya dari Pesan",
  "messages_inbox.new_chat": "Pesan teks baru",
  "messages_inbox.not_sent": "Aplikasi Pesan tidak mengirimkan ini. Coba lagi.",
  "messages_inbox.recipient": "Nomor telepon atau email",
  "messages_inbox.recipient_hint": "Milik satu orang. Nomor luar negeri memerlukan kode negaranya.",
  "messages_inbox.refresh_failed": "Tidak bisa memuat yang terbaru dari aplikasi Pesan.",
  "messages_inbox.title": "Pesan",
  "messages_inbox.too_long": "Terlalu panjang. Gunakan maksimal 4.000 karakter.",
  "messages_inbox.unknown":
    "Ini mungkin sudah terkirim. Untuk mengirim lagi, kosongkan kolomnya dan tulis ulang.",
  "sharing.next": "Berikutnya",
};
