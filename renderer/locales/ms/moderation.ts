/*
 * Carries the Malay wording for blocking, unblocking and reporting people, groups and content. The
 * texts follow a path: a question names the person, a sentence states the consequences, and a
 * result or failure follows. After that come suggestions to leave the group or report as well.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * The block message states two facts the user decides on: messages stop in both directions, and
 * the block can be undone. Both suggestion titles end in "juga", meaning "too", so they fit as a
 * follow-up to another action and would sound odd as a first question. The chosen {reason} already
 * sits inside quotation marks, so a value with its own would show them doubled.
 */
export const moderation: TranslationOf<typeof english, "ms"> = {
  "moderation.action.report": "Hantar laporan",
  "moderation.block.confirmation": "Sekat {name}?",
  "moderation.block.failure": "Tidak dapat menyekat orang itu. Sila cuba lagi.",
  "moderation.block.message":
    "Anda dan {name} tidak akan dapat menghantar mesej antara satu sama lain. Anda boleh menyahsekat orang ini pada bila-bila masa.",
  "moderation.composer.blocked": "Anda telah menyekat {name}.",
  "moderation.composer.unavailable": "Anda tidak boleh menulis dalam sembang ini.",
  "moderation.details.title": "Apakah yang berlaku?",
  "moderation.leave_suggestion.message": "Anda tidak akan melihat mesejnya lagi.",
  "moderation.leave_suggestion.title": "Keluar daripada kumpulan ini juga?",
  "moderation.report.confirmation": "Anda memilih “{reason}”.",
  "moderation.report.group_unavailable": "Kumpulan itu tiada lagi.",
  "moderation.report.loading": "Memuatkan sebab",
  "moderation.report.message_note": "Sesiapa yang menyemaknya akan melihat mesej ini.",
  "moderation.report.subject.group_chat": "Laporkan kumpulan ini",
  "moderation.report.subject.image": "Laporkan imej ini",
  "moderation.report.subject.message": "Laporkan mesej ini",
  "moderation.report.subject.user": "Laporkan orang ini",
  "moderation.report.subject.video": "Laporkan video ini",
  "moderation.report.submit": "Hantar laporan ini?",
  "moderation.report_suggestion.message": "Jika {name} melakukan sesuatu yang tidak wajar, beritahu kami.",
  "moderation.report_suggestion.title": "Laporkan {name} juga?",
  "moderation.success.desc": "Terima kasih. Kami akan menyemaknya.",
  "moderation.success.title": "Laporan dihantar",
  "moderation.unblock.failure": "Tidak dapat menyahsekat orang itu. Sila cuba lagi.",
  "moderation.unblock.success": "Dinyahsekat",
  "public_profile.block": "Sekat",
  "public_profile.report": "Laporkan",
  "public_profile.unblock": "Nyahsekat",
};
