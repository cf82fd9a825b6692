/*
 * Holds the Arabic texts for sharing contacts and location.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked texts quote the Arabic name of the Mac's System Settings, so they should match what
 * the system itself shows.
 */
export const cardsLocation: TranslationOf<typeof english, "ar"> = {
  "chat.tool.contacts.blocked": "امنح Vesk إذن استخدام جهات اتصالك في «إعدادات النظام».",
  "chat.tool.contacts.shared": "تمت مشاركة جهات الاتصال",
  "chat.tool.location.blocked": "امنح Vesk إذن استخدام موقعك في «إعدادات النظام».",
  "chat.tool.location.shared": "تمت مشاركة الموقع",
  "contacts.error.title": "تعذّرت مشاركة جهات اتصالك. حاول مجددًا.",
  "location.error.unavailable": "لا يعرف جهاز Mac هذا موقعه الآن. حاول مجددًا.",
};
