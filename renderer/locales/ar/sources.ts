/*
 * Contains the Arabic text for sources on the user's computer and for location sharing. The
 * blocked strings each name the access that is lacking, several in guillemets because they refer
 * to a named system setting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * The screen source's blocked text also asks for Vesk to be restarted after access is granted, a
 * step the other blocked strings do not mention. In settings.sources.more, {name} follows a colon,
 * so the sentence does not have to agree with it.
 */
export const sources: TranslationOf<typeof english, "ar"> = {
  "desktop_sources.contacts.blocked": "يحتاج إلى الوصول إلى جهات اتصالك",
  "desktop_sources.files.blocked": "يحتاج إلى الوصول إلى ملفاتك",
  "desktop_sources.files.name": "الملفات",
  "desktop_sources.messages.blocked": "يحتاج إلى «الوصول الكامل إلى القرص»",
  "desktop_sources.notes.blocked": "يحتاج إلى «الأتمتة» في «الملاحظات»",
  "desktop_sources.reminders.blocked": "يحتاج إلى الوصول إلى تذكيراتك",
  "desktop_sources.screen.blocked": "يحتاج إلى «تسجيل الشاشة». ثم أعد تشغيل Vesk.",
  "desktop_sources.screen.name": "الشاشة",
  "location.action.connect": "مشاركة موقعك",
  "location.action.disconnect": "إيقاف مشاركة موقعك",
  "location.status.blocked": "يحتاج إلى «خدمات الموقع»",
  "location.status.failed": "تعذّرت مشاركة موقعك",
  "location.status.off": "ليعرف Vesk مكانك",
  "location.status.sharing": "تتم مشاركته من جهاز Mac هذا",
  "notes.title": "الملاحظات",
  "settings.sources.disconnect": "إلغاء ربط {name}",
  "settings.sources.more": "خيارات أخرى: {name}",
};
