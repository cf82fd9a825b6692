/*
 * Holds the Malay text for a quick message box that finds a chat and sends to it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * In the placeholder, {keys} is a shortcut set into the middle of a sentence, so the words on both
 * sides must still read well around it.
 */
export const capture: TranslationOf<typeof english, "ms"> = {
  "capture.archived": "Sembang ini diarkibkan",
  "capture.destination": "Hantar ke",
  "capture.destination_named": "Hantar ke {chat}",
  "capture.label": "Mesej pantas",
  "capture.no_matches": "Tiada sembang ditemukan",
  "capture.open_vesk": "Buka Vesk",
  "capture.placeholder": "Tulis sesuatu, atau tekan {keys} untuk memilih sembang",
  "capture.search": "Cari sembang",
  "capture.setup": "Selesaikan penyediaan Vesk, dan anda boleh menulis kepadanya dari mana-mana aplikasi.",
};
