/*
 * Supplies the Indonesian wording for app-wide banners, push notifications and their quick
 * replies, the sidebar toggle, and workspace switching and invitations. It is one flat table of
 * constant strings, typed against the English one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The push.summary.line entry has no words, only order and punctuation: title "Ani" and message
 * "Halo" give "Ani: Halo". Keep the two reply outcomes apart, since reply_failed says the reply
 * was not sent while may_not_be_sent leaves it open. The notification banners likewise separate
 * permission denied, a check that failed and an answer still pending. An invitation has one title
 * with {name} and one that needs no name.
 */
export const shell: TranslationOf<typeof english, "id"> = {
  "app.banner.lost_work": "Vesk tertutup sebelum semuanya tersimpan. Periksa apa yang terakhir kamu lakukan.",
  "app.banner.notifications": "Aktifkan notifikasi agar tahu saat ada pesan baru.",
  "app.banner.notifications_denied": "Notifikasi untuk Vesk dinonaktifkan di Pengaturan komputer kamu.",
  "app.banner.notifications_enable": "Aktifkan",
  "app.banner.notifications_error": "Tidak dapat memeriksa apakah Vesk diizinkan mengirim notifikasi.",
  "app.banner.notifications_missed": "Kamu melewatkan pesan karena notifikasi dinonaktifkan.",
  "app.banner.notifications_pending": "Menunggu jawaban komputer kamu…",
  "app.banner.outdated": "Versi Vesk yang lebih baru sedang menggunakan data di perangkat ini.",
  "notifications.reply_failed": "Balasanmu tidak terkirim",
  "public_profile.more": "Lainnya",
  "push.reply.action": "Balas",
  "push.reply.may_not_be_sent": "Balasan ini mungkin belum terkirim",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Ciutkan bar samping",
  "sidebar.action.expand": "Bentangkan bar samping",
  "workspace.invitation.notification": "Jawab undangannya di Vesk.",
  "workspace.invitation.notification_body": "Buka Vesk untuk melihat siapa yang mengundangmu.",
  "workspace.invitation.notification_title": "Kamu diundang ke sebuah ruang kerja",
  "workspace.invitation.title": "Kamu diundang ke {name}",
  "workspace.personal": "Pribadi",
  "workspace.switcher.current": "Ruang kerja: {name}",
  "workspace.switcher.title": "Ruang kerja",
  "workspace.switcher.waiting": "Kabar ruang kerja yang belum dibaca",
};
