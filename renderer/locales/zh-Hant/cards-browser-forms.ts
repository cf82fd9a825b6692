/*
 * Words the states of a browser form in Traditional Chinese, from opening to closing, expiry or
 * failure.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * The two unconfirmed-step messages don't call the step failed: its outcome is unknown, so they
 * have Vesk check the page instead of suggesting another try.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "zh-Hant"> = {
  "browser.form.check_failed": "無法載入表單。請再試一次。",
  "browser.form.close": "關閉表單",
  "browser.form.ended": "表單已關閉",
  "browser.form.expired": "表單已過期",
  "browser.form.failed": "表單沒有載入。請試著重新整理。",
  "browser.form.invalid_code": "請檢查驗證碼",
  "browser.form.open": "打開表單",
  "browser.form.outcome_unknown": "最後一個步驟沒有得到確認。請讓 Vesk 檢查網頁。",
  "browser.form.refresh": "重新整理表單",
  "browser.form.unavailable": "表單已無法使用",
  "browser.form.uncertain": "最後一個步驟沒有得到確認。請關閉表單，讓 Vesk 檢查網頁。",
  "browser.form.view_status": "查看狀態",
};
