/*
 * Provides Malay text for the app's frame: banners, notifications, the sidebar and the workspace
 * switcher. The notification banners separate several states, such as not yet enabled, denied by
 * the computer, waiting for its answer and unable to check, so that the user knows whether to act
 * in the app or in system settings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * A reply that wasn't sent is stated as fact, while an uncertain one says "mungkin", meaning
 * "may"; keep that difference, or users could send a reply twice. The summary line joins its two
 * values with a colon and space, so neither value should bring its own separator.
 */
export const shell: TranslationOf<typeof english, "ms"> = {
  "app.banner.lost_work":
    "Vesk ditutup sebelum semuanya disimpan. Sila semak perkara terakhir yang anda lakukan.",
  "app.banner.notifications": "Hidupkan pemberitahuan untuk mengetahui mesej baharu.",
  "app.banner.notifications_denied": "Pemberitahuan untuk Vesk dimatikan dalam Tetapan komputer anda.",
  "app.banner.notifications_enable": "Hidupkan",
  "app.banner.notifications_error":
    "Tidak dapat menyemak sama ada Vesk dibenarkan menghantar pemberitahuan kepada anda.",
  "app.banner.notifications_missed": "Anda terlepas satu mesej kerana pemberitahuan dimatikan.",
  "app.banner.notifications_pending": "Menunggu jawapan komputer anda…",
  "app.banner.outdated": "Versi Vesk yang lebih baharu sedang menggunakan data pada peranti ini.",
  "notifications.reply_failed": "Balasan anda tidak dihantar",
  "public_profile.more": "Lagi",
  "push.reply.action": "Balas",
  "push.reply.may_not_be_sent": "Balasan ini mungkin tidak dihantar",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Kuncupkan bar sisi",
  "sidebar.action.expand": "Kembangkan bar sisi",
  "workspace.invitation.notification": "Jawab jemputan itu dalam Vesk.",
  "workspace.invitation.notification_body": "Buka Vesk untuk melihat siapa yang menjemput anda.",
  "workspace.invitation.notification_title": "Anda dijemput ke sebuah ruang kerja",
  "workspace.invitation.title": "Anda dijemput ke {name}",
  "workspace.personal": "Peribadi",
  "workspace.switcher.current": "Ruang kerja: {name}",
  "workspace.switcher.title": "Ruang kerja",
  "workspace.switcher.waiting": "Kemas kini ruang kerja yang belum dibaca",
};
