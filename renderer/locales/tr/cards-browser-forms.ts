/*
 * Turkish wording for a web form shown in a chat, covering its opening, refresh, expiry and
 * unclear results.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * Two texts open with the same sentence about an unconfirmed last step but end differently: one
 * says the assistant has to check the page, the other tells the user to close the form and ask for
 * that check.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "tr"> = {
  "browser.form.check_failed": "Form yüklenemedi. Tekrar dene.",
  "browser.form.close": "Formu kapat",
  "browser.form.ended": "Form kapatıldı",
  "browser.form.expired": "Formun süresi doldu",
  "browser.form.failed": "Form yüklenmedi. Yenilemeyi dene.",
  "browser.form.invalid_code": "Doğrulama kodunu kontrol et",
  "browser.form.open": "Formu aç",
  "browser.form.outcome_unknown": "Son adım doğrulanamadı. Vesk’in sayfayı kontrol etmesi gerekiyor.",
  "browser.form.refresh": "Formu yenile",
  "browser.form.unavailable": "Form artık kullanılamıyor",
  "browser.form.uncertain": "Son adım doğrulanamadı. Formu kapatıp Vesk’ten sayfayı kontrol etmesini iste.",
  "browser.form.view_status": "Durumu görüntüle",
};
