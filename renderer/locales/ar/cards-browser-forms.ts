/*
 * Holds the Arabic texts for the states and actions of a browser form.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * Two texts say that the last step was not confirmed. "outcome_unknown" leaves checking the page
 * to the assistant, while "uncertain" tells the person to close the form and ask for that check.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "ar"> = {
  "browser.form.check_failed": "تعذّر تحميل النموذج. حاول مجددًا.",
  "browser.form.close": "إغلاق النموذج",
  "browser.form.ended": "أُغلق النموذج",
  "browser.form.expired": "انتهت صلاحية النموذج",
  "browser.form.failed": "لم يُحمّل النموذج. جرّب تحديثه.",
  "browser.form.invalid_code": "راجع رمز التحقق",
  "browser.form.open": "فتح النموذج",
  "browser.form.outcome_unknown": "لم تتأكد الخطوة الأخيرة. ينبغي أن يراجع Vesk الصفحة.",
  "browser.form.refresh": "تحديث النموذج",
  "browser.form.unavailable": "لم يعد النموذج متاحًا",
  "browser.form.uncertain": "لم تتأكد الخطوة الأخيرة. أغلق النموذج واطلب من Vesk مراجعة الصفحة.",
  "browser.form.view_status": "عرض الحالة",
};
