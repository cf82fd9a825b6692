/*
 * Holds the Arabic texts for requests to share access and for approving the use of a verification
 * code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * {host} is where the code would be used and {sender} is who sent it, so the two must not be
 * swapped. The unknown sender has a full text of its own, because "from" and its noun form one
 * phrase in Arabic.
 */
export const cardsAccess: TranslationOf<typeof english, "ar"> = {
  "chat.tool.access.accounts_description": "يستطيع Vesk استخدامها في هذه المحادثة.",
  "chat.tool.access.choose_accounts": "اختيار الحسابات",
  "chat.tool.access.share": "مشاركة",
  "chat.tool.access.shared": "تمت مشاركة {source}",
  "chat.tool.access.status.declined": "رفضت هذا الطلب.",
  "chat.tool.access.status.expired": "انتهت صلاحية هذا الطلب.",
  "chat.tool.access.status.waiting": "لم يتلقَّ Vesk إجابتك بعد.",
  "messages.code_review.caution":
    "قد يتمكن من لديه الرمز من تسجيل الدخول باسمك. لا تشاركه إلا إذا طلبت هذا من Vesk.",
  "messages.code_review.failed": "لم تصل إجابتك. حاول مجددًا.",
  "messages.code_review.label": "الموافقة على رمز التحقق",
  "messages.code_review.question": "هل تسمح بأن يستخدم Vesk هذا الرمز على {host}؟",
  "messages.code_review.received": "وصل في {time}",
  "messages.code_review.sender": "من {sender}",
  "messages.code_review.unknown_sender": "من مرسل مجهول",
  "messages.code_review.use": "استخدام الرمز",
  "thread_settings.access.connections.wallet_title": "الخزنة",
};
