/*
 * Supplies the Malay text for a browser form's life, from opening and refreshing to closing or
 * expiring.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * outcome_unknown and uncertain both report an unconfirmed last step, so neither may be worded as
 * success or failure. They differ in who acts: the first says the assistant should check the page,
 * the second asks the person to close the form and request that check.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "ms"> = {
  "browser.form.check_failed": "Tidak dapat memuatkan borang. Sila cuba lagi.",
  "browser.form.close": "Tutup borang",
  "browser.form.ended": "Borang telah ditutup",
  "browser.form.expired": "Borang telah tamat tempoh",
  "browser.form.failed": "Tidak dapat memuatkan borang. Sila cuba muat semula.",
  "browser.form.invalid_code": "Semak kod pengesahan",
  "browser.form.open": "Buka borang",
  "browser.form.outcome_unknown": "Langkah terakhir belum disahkan. Vesk patut menyemak halaman itu.",
  "browser.form.refresh": "Muat semula borang",
  "browser.form.unavailable": "Borang tidak lagi tersedia",
  "browser.form.uncertain":
    "Langkah terakhir belum disahkan. Sila tutup borang dan minta Vesk menyemak halaman itu.",
  "browser.form.view_status": "Lihat status",
};
