/*
 * Supplies Indonesian text for editing the user's photo, name, username and bio, and for inviting
 * friends. Input rules appear here as messages, not as checks.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { profile as english } from "@/renderer/locales/en/profile";

/**
 * Numbers such as 50 characters for a name and 4 to 30 for a username are fixed text and must
 * agree with the validation. The placeholder "namapengguna" follows the username rule itself: 12
 * letters with no space. At zero the remaining-characters text says none are left instead of
 * printing 0.
 */
export const profile: TranslationOf<typeof english, "id"> = {
  "account_invites.title": "Undang teman",
  "onboarding.avatar.error.load": "Tidak bisa membuka foto itu. Coba foto lain.",
  "onboarding.name.error.too_long": "Nama itu terlalu panjang. Gunakan maksimal 50 karakter.",
  "profile_qr.title": "Tunjukkan kodemu",
  "settings.profile.bio": "Bio",
  "settings.profile.bio_not_set": "Ceritakan sedikit tentang dirimu",
  "settings.profile.bio_placeholder": "Apa yang perlu orang lain ketahui tentangmu?",
  "settings.profile.bio_remaining": { zero: "Tidak ada karakter tersisa", other: "{count} karakter tersisa" },
  "settings.profile.change_photo": "Ganti foto",
  "settings.profile.edit_bio": "Bio kamu",
  "settings.profile.edit_handle": "Nama penggunamu",
  "settings.profile.edit_name": "Namamu",
  "settings.profile.handle": "Nama pengguna",
  "settings.profile.handle_available": "Tersedia",
  "settings.profile.handle_invalid": "Gunakan 4 sampai 30 huruf a–z, angka, dan garis bawah.",
  "settings.profile.handle_placeholder": "namapengguna",
  "settings.profile.handle_reserved": "Nama pengguna ini tidak bisa dipakai. Coba yang lain.",
  "settings.profile.handle_taken": "Nama pengguna ini sudah dipakai. Coba yang lain.",
  "settings.profile.name": "Nama",
  "settings.profile.name_not_set": "Tambahkan namamu",
  "settings.profile.photo_save_failed_message": "Fotomu tidak tersimpan. Coba lagi.",
  "settings.profile.photo_uploading": "Menyimpan fotomu",
};
