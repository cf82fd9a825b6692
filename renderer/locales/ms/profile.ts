/*
 * Holds the Malay wording for viewing and editing one's own profile: photo, name, username and
 * bio. Fields that are still empty get an invitation to fill them in instead of a blank, and a
 * username that is refused gets a text for the particular reason.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * The rules are spelled out in the sentences: names up to 50 characters, usernames 4 to 30, made
 * of a to z, digits and underscores. The placeholder "namapengguna" obeys them itself, with 12
 * lower-case letters and no space, so keep it one word. Bio space at zero says nothing is left; 12
 * gives "12 aksara lagi".
 */
export const profile: TranslationOf<typeof english, "ms"> = {
  "account_invites.title": "Jemput rakan",
  "onboarding.avatar.error.load": "Tidak dapat membuka foto itu. Sila cuba foto lain.",
  "onboarding.name.error.too_long": "Nama itu terlalu panjang. Sila gunakan tidak lebih daripada 50 aksara.",
  "profile_qr.title": "Tunjukkan kod anda",
  "settings.profile.bio": "Bio",
  "settings.profile.bio_not_set": "Ceritakan sedikit tentang diri anda",
  "settings.profile.bio_placeholder": "Apakah yang orang lain patut tahu tentang anda?",
  "settings.profile.bio_remaining": { zero: "Tiada aksara lagi", other: "{count} aksara lagi" },
  "settings.profile.change_photo": "Tukar foto",
  "settings.profile.edit_bio": "Bio anda",
  "settings.profile.edit_handle": "Nama pengguna anda",
  "settings.profile.edit_name": "Nama anda",
  "settings.profile.handle": "Nama pengguna",
  "settings.profile.handle_available": "Tersedia",
  "settings.profile.handle_invalid": "Gunakan 4 hingga 30 aksara: huruf a hingga z, nombor dan garis bawah.",
  "settings.profile.handle_placeholder": "namapengguna",
  "settings.profile.handle_reserved": "Nama pengguna ini dikhaskan. Sila cuba yang lain.",
  "settings.profile.handle_taken": "Nama pengguna ini sudah diambil. Sila cuba yang lain.",
  "settings.profile.name": "Nama",
  "settings.profile.name_not_set": "Tambah nama anda",
  "settings.profile.photo_save_failed_message": "Tidak dapat menyimpan foto anda. Sila cuba lagi.",
  "settings.profile.photo_uploading": "Menyimpan foto anda",
};
