/*
 * Indonesian text for a quick-message window that picks a destination chat and sends to it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * "Kirim ke" stands alone when there is no chat to name; the named variant needs {chat}. {keys}
 * sits mid-sentence as a shortcut.
 */
export const capture: TranslationOf<typeof english, "id"> = {
  "capture.archived": "Obrolan ini diarsipkan",
  "capture.destination": "Kirim ke",
  "capture.destination_named": "Kirim ke {chat}",
  "capture.label": "Pesan cepat",
  "capture.no_matches": "Obrolan tidak ditemukan",
  "capture.open_vesk": "Buka Vesk",
  "capture.placeholder": "Tulis sesuatu, atau tekan {keys} untuk memilih obrolan",
  "capture.search": "Cari obrolan",
  "capture.setup": "Selesaikan penyiapan Vesk, lalu kamu bisa menulis kepadanya dari aplikasi mana pun.",
};
