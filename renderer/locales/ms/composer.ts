/*
 * Supplies the Malay wording for writing a message: attachments, the text field, suggestions,
 * sending and voice input. Both imports are type-only, so they vanish when compiled and the
 * English object serves here as a shape to check against, not as a runtime fallback. The strings
 * are static data; values such as {filename} are left as named slots to be filled when a text is
 * shown.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * Limits are written into the sentences: four attachments, 20 MB and 2,000,000 characters have no
 * placeholder, so a changed limit needs new wording here too. The suggestion count has a zero form
 * that drops both the number and the key instructions, since there is nothing to pick; a count of
 * 3 reads "3 cadangan" followed by the arrow and Enter hint. The two transcribing texts differ by
 * their ellipsis.
 */
export const composer: TranslationOf<typeof english, "ms"> = {
  "chat.attach.file_failed.title": "Tidak dapat melampirkan “{filename}”.",
  "chat.attach.limit.message": "Maksimum empat lampiran dalam satu mesej.",
  "chat.attach.limit.title": "Terlalu banyak lampiran.",
  "chat.attach.photo_failed.title": "Tidak dapat melampirkan foto.",
  "chat.attach.too_large": "Saiz fail mestilah 20 MB atau kurang.",
  "chat.attach.unsupported_image": "Jenis imej ini tidak boleh dilampirkan. Sila cuba JPEG atau PNG.",
  "chat.attach.waits": "Fail akan disertakan dalam mesej anda yang seterusnya.",
  "chat.composer.editing.caption": "Mengedit mesej",
  "chat.composer.emoji_shortcuts": "Pintasan emoji",
  "chat.composer.field": "Mesej",
  "chat.composer.mentions": "Ahli",
  "chat.composer.pasted_text.too_long": "Teks yang ditampal terlalu panjang. Hadnya ialah 2,000,000 aksara.",
  "chat.composer.placeholder": "Katakan sesuatu…",
  "chat.composer.recording": "Merakam",
  "chat.composer.reply_placeholder": "Tulis balasan…",
  "chat.composer.send_blocked.failed":
    "Satu lampiran gagal dimuat naik. Sila cuba lagi atau alih keluar lampiran itu untuk menghantar.",
  "chat.composer.send_blocked.uploading": "Anda boleh menghantar setelah lampiran selesai dimuat naik.",
  "chat.composer.suggestion_count": {
    zero: "Tiada cadangan",
    other: "{count} cadangan. Pilih dengan kekunci anak panah, kemudian tekan Enter.",
  },
  "chat.composer.transcribing": "Mentranskripsi",
  "chat.composer.voice.cancel": "Batalkan input suara",
  "chat.composer.voice.microphone_off.message":
    "Benarkan Vesk menggunakan mikrofon dalam tetapan privasi sistem anda.",
  "chat.composer.voice.microphone_off.title": "Akses mikrofon dimatikan",
  "chat.composer.voice.start": "Input suara",
  "chat.composer.voice.stop": "Hentikan input suara",
  "chat.composer.voice.transcribing": "Mentranskripsi…",
};
