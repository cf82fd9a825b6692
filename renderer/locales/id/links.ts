/*
 * Provides Indonesian text for opening invitations, public profiles and workspace links, then
 * joining by code, by email or by asking an admin. Failures have separate texts depending on the
 * step that went wrong, and they mostly end with a suggestion to try again.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * In "with_names_more", {count} covers people beyond {names}: with names "A, B", 0 gives "Bersama
 * A, B" and 4 gives "Bersama A, B dan 4 lainnya". For onboarding codes, "failed" means the entered
 * code didn't work, while "send_failed" means it couldn't be sent. Both join titles start with
 * "Gabung ke" but take different placeholders, {title} and {name}.
 */
export const links: TranslationOf<typeof english, "id"> = {
  "invitation.action.close": "Tutup",
  "invitation.member_count": { zero: "Dengan {count} anggota", other: "Dengan {count} anggota" },
  "invitation.title": "Gabung ke {title}",
  "invitation.with_names": "Bersama {names}",
  "invitation.with_names_more": { zero: "Bersama {names}", other: "Bersama {names} dan {count} lainnya" },
  "links.app_unavailable": "Aplikasi ini tidak ada di obrolanmu mana pun",
  "public_profile.unavailable_message": "Periksa tautan dan koneksimu, lalu coba lagi.",
  "public_profile.unavailable_title": "Tidak bisa membuka profil ini",
  "workspace.invitation.accept": "Gabung ke ruang kerja",
  "workspace.invitation.ask_admin":
    "Mungkin undangannya sudah berakhir. Coba lagi, atau minta yang baru kepada admin ruang kerja.",
  "workspace.invitation.code": "Kode",
  "workspace.invitation.failed": "Tidak bisa mengirim kode. Coba lagi.",
  "workspace.invitation.join_channels": "Gabung ke obrolan",
  "workspace.invitation.unavailable": "Tidak bisa membuka undangan ini",
  "workspace.join.close_failed": "Tidak bisa menutup halaman ini. Coba lagi.",
  "workspace.join.failed": "Tidak berhasil. Coba lagi.",
  "workspace.join.request_sent": "Permintaan terkirim",
  "workspace.join.title": "Gabung ke {name}",
  "workspace.link.ask_to_join": "Minta bergabung",
  "workspace.link.open_failed": "Tidak bisa membuka ruang kerja ini",
  "workspace.link.request_detail": "Kamu bisa masuk begitu admin ruang kerja menyetujuinya.",
  "workspace.onboarding.code.failed": "Kode itu tidak berhasil. Periksa lagi, lalu coba sekali lagi.",
  "workspace.onboarding.code.hint": "Kami akan mengirim kode ke {email}.",
  "workspace.onboarding.code.send_failed": "Tidak bisa mengirim kode. Coba lagi.",
  "workspace.onboarding.email.label": "Email kantor",
  "workspace.onboarding.email.other": "Email lain",
  "workspace.onboarding.email.title": "Emailmu untuk {name}",
  "workspace.onboarding.email.verify_failed": "Tidak bisa mengonfirmasi emailmu. Coba lagi.",
};
