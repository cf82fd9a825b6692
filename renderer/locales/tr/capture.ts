/*
 * Turkish wording for a quick-message window that picks a chat and sends text to it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * The chat name follows a colon and {keys} is followed by "tuşuna", so neither inserted value
 * needs a Turkish case ending.
 */
export const capture: TranslationOf<typeof english, "tr"> = {
  "capture.archived": "Bu sohbet arşivde",
  "capture.destination": "Şuraya gönder",
  "capture.destination_named": "Şuraya gönder: {chat}",
  "capture.label": "Hızlı mesaj",
  "capture.no_matches": "Sohbet bulunamadı",
  "capture.open_vesk": "Vesk’i aç",
  "capture.placeholder": "Bir şey yaz veya sohbet seçmek için {keys} tuşuna bas",
  "capture.search": "Sohbetlerde ara",
  "capture.setup": "Vesk’in kurulumunu bitir, sonra ona her uygulamadan yazabilirsin.",
};
