/*
 * Contains the Arabic text for picking Google Drive files and Notion pages and for reading a
 * document in the app. Both pickers separate an account not yet connected, a search with no match
 * and a failed load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Three strings warn of partial content for different reasons: limited means the account shares
 * only some files with Vesk, incomplete means Google could not search everywhere, and partial
 * means only the start of a document is shown.
 */
export const resources: TranslationOf<typeof english, "ar"> = {
  "connectors.picker.account": "الحساب",
  "drive.files.connect_first": "لاختيار ملف، اربط Google Drive في الإعدادات.",
  "drive.files.empty": "لا توجد ملفات مطابقة.",
  "drive.files.error": "تعذّر تحميل ملفاتك.",
  "drive.files.find": "بحث",
  "drive.files.incomplete": "تعذّر على Google البحث في كل مكان، لذا قد تكون هناك ملفات ناقصة.",
  "drive.files.limited": "لا تظهر هنا إلا الملفات التي يشاركها هذا الحساب مع Vesk.",
  "drive.files.more": "إظهار المزيد",
  "drive.files.search": "البحث في ملفاتك",
  "drive.files.type": "النوع",
  "notion.pages.connect_first": "للعثور على صفحة، اربط Notion في الإعدادات.",
  "notion.pages.empty": "لا توجد صفحات مطابقة.",
  "notion.pages.error": "تعذّر تحميل صفحاتك.",
  "notion.pages.find": "بحث",
  "notion.pages.search": "ابحث أو ألصق رابطًا",
  "resources.viewer.connect_first": "لقراءة هذا هنا، اربط في الإعدادات الحساب الذي يحتويه.",
  "resources.viewer.error": "تعذّر فتح هذا المستند.",
  "resources.viewer.no_text": "لا يوجد نص في هذا المستند.",
  "resources.viewer.open": "فتح في {provider}",
  "resources.viewer.partial": "هذه بداية المستند فقط.",
};
