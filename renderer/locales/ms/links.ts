/*
 * Covers in Malay what a person reads after following an invitation, profile or workspace link,
 * from the first offer to join through the emailed code to a request awaiting approval. Failure
 * texts are split by step, so that the advice fits what went wrong: checking the link, asking an
 * administrator for a fresh invitation, or trying the code again.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * Malay nouns don't change with number, so both member-count forms match: 5 gives "Bersama 5
 * ahli". The names text does differ: zero leaves out the tail, while 2 adds "dan 2 lagi". Joining
 * takes {title} in one key and {name} in another, so the strings can't be swapped though they read
 * alike. A rejected code and a code that couldn't be sent also have separate texts.
 */
export const links: TranslationOf<typeof english, "ms"> = {
  "invitation.action.close": "Tutup",
  "invitation.member_count": { zero: "Bersama {count} ahli", other: "Bersama {count} ahli" },
  "invitation.title": "Sertai {title}",
  "invitation.with_names": "Bersama {names}",
  "invitation.with_names_more": { zero: "Bersama {names}", other: "Bersama {names} dan {count} lagi" },
  "links.app_unavailable": "Aplikasi ini tiada dalam mana-mana sembang anda",
  "public_profile.unavailable_message": "Sila semak pautan dan sambungan anda, kemudian cuba lagi.",
  "public_profile.unavailable_title": "Tidak dapat membuka profil ini",
  "workspace.invitation.accept": "Sertai ruang kerja",
  "workspace.invitation.ask_admin":
    "Jemputan ini mungkin telah tamat. Sila cuba lagi, atau minta yang baharu daripada pentadbir ruang kerja.",
  "workspace.invitation.code": "Kod",
  "workspace.invitation.failed": "Tidak dapat menghantar kod. Sila cuba lagi.",
  "workspace.invitation.join_channels": "Sertai sembang",
  "workspace.invitation.unavailable": "Tidak dapat membuka jemputan ini",
  "workspace.join.close_failed": "Tidak dapat menutup halaman ini. Sila cuba lagi.",
  "workspace.join.failed": "Tidak berjaya. Sila cuba lagi.",
  "workspace.join.request_sent": "Permintaan dihantar",
  "workspace.join.title": "Sertai {name}",
  "workspace.link.ask_to_join": "Minta untuk menyertai",
  "workspace.link.open_failed": "Tidak dapat membuka ruang kerja ini",
  "workspace.link.request_detail": "Anda boleh masuk sebaik sahaja pentadbir ruang kerja bersetuju.",
  "workspace.onboarding.code.failed": "Kod itu tidak berfungsi. Sila semak, kemudian cuba lagi.",
  "workspace.onboarding.code.hint": "Kami akan menghantar kod ke {email}.",
  "workspace.onboarding.code.send_failed": "Tidak dapat menghantar kod. Sila cuba lagi.",
  "workspace.onboarding.email.label": "E-mel kerja",
  "workspace.onboarding.email.other": "E-mel lain",
  "workspace.onboarding.email.title": "E-mel anda untuk {name}",
  "workspace.onboarding.email.verify_failed": "Tidak dapat mengesahkan e-mel anda. Sila cuba lagi.",
};
