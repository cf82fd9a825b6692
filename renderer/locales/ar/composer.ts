/*
 * Supplies the Arabic text for the message composer: attachment errors, field labels, reasons why
 * sending is held back, the suggestion counter and voice dictation. The object is plain data
 * looked up by dotted key. Both imports are type-only, so the English module shapes the type check
 * without being loaded at runtime from here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits (four attachments, 20 MB, 2,000,000 characters) are literal text, not placeholders,
 * so changing a limit means editing these strings too. suggestion_count uses the six Arabic plural
 * categories: 0, 1 and 2 are put in words without {count}, 5 takes few, 11 takes many and 100
 * takes other.
 */
export const composer: TranslationOf<typeof english, "ar"> = {
  "chat.attach.file_failed.title": "تعذّر إرفاق «{filename}».",
  "chat.attach.limit.message": "تتسع الرسالة لأربعة مرفقات كحد أقصى.",
  "chat.attach.limit.title": "مرفقات كثيرة جدًا.",
  "chat.attach.photo_failed.title": "تعذّر إرفاق الصورة.",
  "chat.attach.too_large": "الحد الأقصى لحجم الملف 20 ميغابايت.",
  "chat.attach.unsupported_image": "لا يمكن إرفاق هذا النوع من الصور. جرّب JPEG أو PNG.",
  "chat.attach.waits": "تُرسل الملفات مع رسالتك التالية.",
  "chat.composer.editing.caption": "تعديل الرسالة",
  "chat.composer.emoji_shortcuts": "اختصارات الرموز التعبيرية",
  "chat.composer.field": "الرسالة",
  "chat.composer.mentions": "الأعضاء",
  "chat.composer.pasted_text.too_long": "النص الملصق طويل جدًا. الحد الأقصى 2,000,000 حرف.",
  "chat.composer.placeholder": "قل شيئًا…",
  "chat.composer.recording": "جارٍ التسجيل",
  "chat.composer.reply_placeholder": "اكتب ردًا…",
  "chat.composer.send_blocked.failed": "تعذّر رفع أحد المرفقات. أعد رفعه أو أزله لتتمكن من الإرسال.",
  "chat.composer.send_blocked.uploading": "يمكنك الإرسال بعد اكتمال رفع المرفقات.",
  "chat.composer.suggestion_count": {
    zero: "لا اقتراحات",
    one: "اقتراح واحد. اضغط Enter لإدراجه.",
    two: "اقتراحان. اختر بمفاتيح الأسهم، ثم اضغط Enter.",
    few: "{count} اقتراحات. اختر بمفاتيح الأسهم، ثم اضغط Enter.",
    many: "{count} اقتراحًا. اختر بمفاتيح الأسهم، ثم اضغط Enter.",
    other: "{count} اقتراح. اختر بمفاتيح الأسهم، ثم اضغط Enter.",
  },
  "chat.composer.transcribing": "جارٍ تحويل الكلام إلى نص",
  "chat.composer.voice.cancel": "إلغاء الإملاء",
  "chat.composer.voice.microphone_off.message":
    "امنح Vesk إذن استخدام الميكروفون في إعدادات الخصوصية في النظام.",
  "chat.composer.voice.microphone_off.title": "الوصول إلى الميكروفون متوقف",
  "chat.composer.voice.start": "إملاء",
  "chat.composer.voice.stop": "إيقاف الإملاء",
  "chat.composer.voice.transcribing": "جارٍ تحويل الكلام إلى نص…",
};
