/*
 * Holds the Arabic text for confirming identity, backup email codes, password import from Chrome
 * and unlocking the vault. Most of the error texts end with the step the user should take next.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { security as english } from "@/renderer/locales/en/security";

/**
 * The advice differs by failure. An expired code or too many wrong ones calls for a new code,
 * whereas not_sent calls for another try. Likewise, confirmation_unavailable suggests another
 * method, while confirm.unavailable sends the user to another device that is already signed in.
 */
export const security: TranslationOf<typeof english, "ar"> = {
  "account_security.confirm.message": "يؤثر هذا التغيير في طريقة تسجيل دخولك.",
  "account_security.error.confirmation_unavailable": "لم تنجح هذه الطريقة هنا. أكّد هويتك بطريقة أخرى.",
  "account_security.error.signed_out": "تم تسجيل خروجك. سجّل الدخول مجددًا للمتابعة.",
  "account_security.needs_passkey":
    "يتطلب هذا مفتاح مرور على هذا الجهاز. إن لم يكن فيه واحد بعد، فأضف واحدًا.",
  "settings.backup_email.confirm.email": "إرسال رمز إلى {email}",
  "settings.backup_email.confirm.title": "تأكيد هويتك",
  "settings.backup_email.confirm.unavailable":
    "لا تتوفر طريقة لتأكيد هويتك على هذا الجهاز. حاول مجددًا على جهاز آخر سجّلت الدخول عليه.",
  "settings.backup_email.error.code_expired": "انتهت صلاحية هذا الرمز. اطلب رمزًا جديدًا.",
  "settings.backup_email.error.invalid_email": "لا يبدو هذا عنوان بريد إلكتروني. تحقق منه وحاول مجددًا.",
  "settings.backup_email.error.not_sent": "تعذّر إرسال الرمز. حاول مجددًا.",
  "settings.backup_email.error.too_many_attempts": "رموز خاطئة كثيرة جدًا. اطلب رمزًا جديدًا.",
  "wallet.import.chrome_direct": "استيراد كلمات المرور من Chrome",
  "wallet.import.chrome_permission":
    "يقرأ Vesk كلمات المرور التي يحفظها Chrome على جهاز Mac هذا. سيطلب جهازك إذنك.",
  "wallet.lock.reason": "فتح قفل خزنتك",
};
