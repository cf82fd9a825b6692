/*
 * Contains the Bengali labels and outcome messages for a browser form that the user opens from a
 * chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsBrowserForms as english } from "@/renderer/locales/en/cards-browser-forms";

/**
 * "outcome_unknown" and "uncertain" open with the same sentence but differ in the next step: the
 * first says Vesk needs to check the page, the second tells the user to close the form and ask
 * Vesk.
 */
export const cardsBrowserForms: TranslationOf<typeof english, "bn"> = {
  "browser.form.check_failed": "ফর্ম লোড করা যায়নি। আবার চেষ্টা করুন।",
  "browser.form.close": "ফর্ম বন্ধ করুন",
  "browser.form.ended": "ফর্মটি বন্ধ করা হয়েছে",
  "browser.form.expired": "ফর্মটির মেয়াদ শেষ",
  "browser.form.failed": "ফর্মটি লোড হয়নি। রিফ্রেশ করে দেখুন।",
  "browser.form.invalid_code": "যাচাইকরণ কোডটি দেখে নিন",
  "browser.form.open": "ফর্ম খুলুন",
  "browser.form.outcome_unknown": "শেষ ধাপটি নিশ্চিত হয়নি। Vesk-এর পৃষ্ঠাটি দেখে নেওয়া দরকার।",
  "browser.form.refresh": "ফর্ম রিফ্রেশ করুন",
  "browser.form.unavailable": "ফর্মটি আর পাওয়া যাচ্ছে না",
  "browser.form.uncertain": "শেষ ধাপটি নিশ্চিত হয়নি। ফর্মটি বন্ধ করে Vesk-কে পৃষ্ঠাটি দেখে নিতে বলুন।",
  "browser.form.view_status": "অবস্থা দেখুন",
};
