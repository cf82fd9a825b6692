/*
 * Holds the Arabic texts for the app's banners, for starting, failing and ending a session, for
 * required updates and for the developer server setting. The English section is imported only as a
 * type, so it shapes this object at compile time and is not loaded by it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * Names in braces, such as {version} and {url}, are slots and must stay spelled as they are,
 * though they may move within the sentence. "app.banner.reload" and "app.session.reload" read the
 * same but are separate keys, so a change of wording has to be made in both.
 */
export const app: TranslationOf<typeof english, "ar"> = {
  "app.banner.offline": "أنت غير متصل بالإنترنت.",
  "app.banner.reload": "إعادة التحميل",
  "app.banner.restart": "إعادة التشغيل",
  "app.banner.unreachable": "يتعذّر الوصول إلى Vesk الآن. تجري إعادة المحاولة…",
  "app.banner.update": "يتوفر إصدار جديد من Vesk.",
  "app.session.auth_failed":
    "تعذّر على Vesk التحقق من تسجيل دخولك. إذا كنت غير متصل بالإنترنت، فسيتابع فور عودة اتصالك.",
  "app.session.loading": "جارٍ فتح Vesk",
  "app.session.outdated": "سبق أن استخدم إصدار أحدث من Vesk البيانات المحفوظة على هذا الجهاز.",
  "app.session.profile_failed":
    "تعذّر على Vesk تحميل حسابك. إذا كنت غير متصل بالإنترنت، فسيتابع فور عودة اتصالك.",
  "app.session.reload": "إعادة التحميل",
  "app.session.restart": "إعادة تشغيل Vesk",
  "app.session.secure_storage_failed":
    "تعذّر على Vesk الوصول إلى التخزين الآمن الذي يحفظ تسجيل دخولك. اسمح بالوصول إذا طلبه الكمبيوتر.",
  "app.session.services_failed": "تعذّر على Vesk إكمال بدء التشغيل.",
  "app.session.sign_out_failed": "تعذّر على Vesk إكمال تسجيل خروجك.",
  "app.session.storage_failed":
    "تعذّر على Vesk فتح بياناته على هذا الجهاز. تأكد من وجود مساحة خالية، ثم حاول مجددًا.",
  "app.session.teardown_failed": "تعذّر على Vesk إغلاق جلستك السابقة.",
  "app.session.unavailable": "تسجيل الدخول غير متاح في هذا الإصدار من Vesk.",
  "app.update_required.action": "التحديث الآن",
  "app.update_required.desc": "لم يعد هذا الإصدار من Vesk مدعومًا. حدّثه لتتابع من حيث توقفت.",
  "app.update_required.title": "حان وقت التحديث",
  "install.done": "تم تثبيت Vesk",
  "install.updated": "تم تحديث Vesk إلى الإصدار {version}",
  "settings.developer.active": "الخادم المستخدم: {url}",
  "settings.developer.reset": "إعادة التعيين",
  "settings.developer.reset_failed": "تعذّرت إعادة تعيين الخادم. حاول مجددًا.",
  "settings.developer.restart": "إعادة تشغيل Vesk",
};
