/*
 * Supplies Indonesian text for writing a message: attachments, pasted text, suggestions, voice
 * input and the reasons sending is blocked. It carries wording alone; the limits it mentions are
 * not enforced here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * Limits are written into the sentences, not passed in: four attachments, 20 MB, and 2.000.000
 * characters, where dots group thousands in Indonesian, so this is two million. Changing a limit
 * means editing the text too. With 5 suggestions the count text starts "5 saran." and adds the
 * arrow and Enter instructions, while zero drops them because there is nothing to pick.
 */
export const composer: TranslationOf<typeof english, "id"> = {
  "chat.attach.file_failed.title": "Tidak bisa melampirkan “{filename}”.",
  "chat.attach.limit.message": "Maksimal empat lampiran dalam satu pesan.",
  "chat.attach.limit.title": "Terlalu banyak lampiran.",
  "chat.attach.photo_failed.title": "Tidak bisa melampirkan foto.",
  "chat.attach.too_large": "Ukuran berkas maksimal 20 MB.",
  "chat.attach.unsupported_image": "Jenis gambar ini tidak bisa dilampirkan. Coba JPEG atau PNG.",
  "chat.attach.waits": "Berkas akan ikut di pesanmu berikutnya.",
  "chat.composer.editing.caption": "Mengedit pesan",
  "chat.composer.emoji_shortcuts": "Pintasan emoji",
  "chat.composer.field": "Pesan",
  "chat.composer.mentions": "Anggota",
  "chat.composer.pasted_text.too_long": "Teks yang ditempel terlalu panjang. Batasnya 2.000.000 karakter.",
  "chat.composer.placeholder": "Tulis sesuatu…",
  "chat.composer.recording": "Merekam",
  "chat.composer.reply_placeholder": "Tulis balasan…",
  "chat.composer.send_blocked.failed":
    "Ada lampiran yang gagal diunggah. Coba unggah lagi atau hapus agar bisa mengirim.",
  "chat.composer.send_blocked.uploading": "Kamu bisa mengirim setelah lampirannya selesai diunggah.",
  "chat.composer.suggestion_count": {
    zero: "Tidak ada saran",
    other: "{count} saran. Pilih dengan tombol panah, lalu tekan Enter.",
  },
  "chat.composer.transcribing": "Mentranskripsikan",
  "chat.composer.voice.cancel": "Batalkan input suara",
  "chat.composer.voice.failed": "Tidak bisa mentranskripsikan rekamanmu.",
  "chat.composer.voice.microphone_off.message":
    "Izinkan Vesk menggunakan mikrofon di Pengaturan privasi komputer kamu.",
  "chat.composer.voice.microphone_off.title": "Akses mikrofon dinonaktifkan",
  "chat.composer.voice.start": "Input suara",
  "chat.composer.voice.stop": "Hentikan input suara",
  "chat.composer.voice.transcribing": "Mentranskripsikan…",
};
