/*
 * Gives the Indonesian labels, end states and error messages of a browser form card.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * Two texts cover a last step that was not confirmed: one says the assistant should check the
 * page, the other tells the user to close the form and ask for that check. Neither may claim
 * success or failure.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "id"> = {
  "browser.form.check_failed": "Tidak bisa memuat formulir. Coba lagi.",
  "browser.form.close": "Tutup formulir",
  "browser.form.ended": "Formulir ditutup",
  "browser.form.expired": "Formulir sudah kedaluwarsa",
  "browser.form.failed": "Tidak bisa memuat formulir. Coba segarkan.",
  "browser.form.invalid_code": "Periksa kode verifikasinya",
  "browser.form.open": "Buka formulir",
  "browser.form.outcome_unknown":
    "Langkah terakhir belum terkonfirmasi. Vesk sebaiknya memeriksa halamannya.",
  "browser.form.refresh": "Segarkan formulir",
  "browser.form.unavailable": "Formulir sudah tidak tersedia",
  "browser.form.uncertain":
    "Langkah terakhir belum terkonfirmasi. Tutup formulir dan minta Vesk memeriksa halamannya.",
  "browser.form.view_status": "Lihat status",
};
