/*
 * Indonesian text for member lists, public profiles and suggestions of people the user may know.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

/**
 * {username} is passed without @, which the texts add. The share text ends in a colon with no
 * space after it, so whatever is appended needs its own separator.
 */
export const people: TranslationOf<typeof english, "id"> = {
  "members.action.message": "Kirim pesan",
  "members.leave.confirm_action": "Keluar",
  "members.more_count": { zero: "{count} lainnya", other: "{count} lainnya" },
  "public_profile.edit": "Edit",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Bagikan",
  "public_profile.share_text": "Ngobrol dengan @{username} di Vesk:",
  "thread_settings.details": "Detail",
  "thread_settings.members": "Anggota",
  "threads.home.suggestions.hide": "Sembunyikan saran",
  "threads.home.suggestions.hide_one": "Sembunyikan {name}",
  "threads.home.suggestions.refresh": "Tampilkan orang lain",
  "threads.home.suggestions.title": "Mungkin kamu kenal",
};
