/*
 * Words the Bengali side of confirming who the user is, setting a backup email, importing
 * passwords and unlocking the vault. Its keys are checked against the English set at compile time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The code errors lead to different next steps: an expired code or too many wrong tries tells the
 * user to request a new code, while `not_sent` says to try again. `wallet.lock.reason` is a
 * purpose phrase ("to unlock your vault") without a full stop, not a sentence.
 */
export const security: TranslationOf<typeof english, "bn"> = {
  "account_security.confirm.message": "এই পরিবর্তনে আপনার সাইন ইন করার উপায় বদলাবে।",
  "account_security.error.confirmation_unavailable": "এখানে কাজটি হয়নি। অন্য উপায়ে নিজের পরিচয় নিশ্চিত করুন।",
  "account_security.error.signed_out": "আপনি সাইন আউট হয়ে গেছেন। চালিয়ে যেতে আবার সাইন ইন করুন।",
  "account_security.needs_passkey": "এর জন্য এই ডিভাইসে একটি পাসকি লাগবে। এখনও না থাকলে একটি যোগ করুন।",
  "settings.backup_email.confirm.email": "{email} ঠিকানায় কোড পাঠান",
  "settings.backup_email.confirm.title": "নিজের পরিচয় নিশ্চিত করুন",
  "settings.backup_email.confirm.unavailable":
    "এই ডিভাইসে আপনার পরিচয় নিশ্চিত করার কোনো উপায় নেই। আপনি সাইন ইন করে আছেন এমন অন্য ডিভাইসে আবার চেষ্টা করুন।",
  "settings.backup_email.error.code_expired": "কোডটির মেয়াদ শেষ। নতুন একটি চেয়ে নিন।",
  "settings.backup_email.error.invalid_email": "এটি ইমেল ঠিকানা বলে মনে হচ্ছে না। দেখে নিয়ে আবার চেষ্টা করুন।",
  "settings.backup_email.error.not_sent": "কোড পাঠানো যায়নি। আবার চেষ্টা করুন।",
  "settings.backup_email.error.too_many_attempts": "অনেকবার ভুল কোড দেওয়া হয়েছে। নতুন একটি চেয়ে নিন।",
  "wallet.import.chrome_direct": "Chrome থেকে পাসওয়ার্ড ইমপোর্ট করুন",
  "wallet.import.chrome_permission":
    "Chrome এই Mac-এ যে পাসওয়ার্ডগুলি রাখে, Vesk সেগুলি পড়ে। আপনার Mac আপনার অনুমতি চাইবে।",
  "wallet.lock.reason": "আপনার ভল্ট আনলক করতে",
};
