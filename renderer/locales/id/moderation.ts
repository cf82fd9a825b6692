/*
 * Holds the Indonesian text for blocking and unblocking people and for reporting people, groups,
 * messages, images and videos. Confirmations, results and follow-up suggestions are separate
 * entries, so code can combine them as a flow needs.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * The block message makes two promises: neither side can message the other, and the block can be
 * lifted at any time. Both suggestion titles end in "juga" ("too"), so they make sense only after
 * another action. The report note tells the user that whoever checks the report will see the
 * message. {reason} sits in quotation marks, so it should be a complete label.
 */
export const moderation: TranslationOf<typeof english, "id"> = {
  "moderation.action.report": "Kirim laporan",
  "moderation.block.confirmation": "Blokir {name}?",
  "moderation.block.failure": "Tidak bisa memblokir orang ini. Coba lagi.",
  "moderation.block.message":
    "Kamu dan {name} tidak akan bisa saling berkirim pesan. Kamu bisa membuka blokirnya kapan saja.",
  "moderation.composer.blocked": "Kamu memblokir {name}.",
  "moderation.composer.unavailable": "Kamu tidak bisa menulis di obrolan ini.",
  "moderation.details.title": "Apa yang terjadi?",
  "moderation.leave_suggestion.message": "Kamu tidak akan melihat pesannya lagi.",
  "moderation.leave_suggestion.title": "Keluar dari grup ini juga?",
  "moderation.report.confirmation": "Kamu memilih “{reason}”.",
  "moderation.report.group_unavailable": "Grup itu sudah tidak ada.",
  "moderation.report.loading": "Memuat alasan",
  "moderation.report.message_note": "Siapa pun yang memeriksanya akan melihat pesan ini.",
  "moderation.report.subject.group_chat": "Laporkan grup ini",
  "moderation.report.subject.image": "Laporkan gambar ini",
  "moderation.report.subject.message": "Laporkan pesan ini",
  "moderation.report.subject.user": "Laporkan orang ini",
  "moderation.report.subject.video": "Laporkan video ini",
  "moderation.report.submit": "Kirim laporan ini?",
  "moderation.report_suggestion.message": "Jika {name} melakukan sesuatu yang tidak pantas, beri tahu kami.",
  "moderation.report_suggestion.title": "Laporkan {name} juga?",
  "moderation.success.desc": "Terima kasih. Kami akan memeriksanya.",
  "moderation.success.title": "Laporan terkirim",
  "moderation.unblock.failure": "Tidak bisa membuka blokir orang ini. Coba lagi.",
  "moderation.unblock.success": "Blokir dibuka",
  "public_profile.block": "Blokir",
  "public_profile.report": "Laporkan",
  "public_profile.unblock": "Buka blokir",
};
