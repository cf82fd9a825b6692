/*
 * Holds the Arabic texts for email drafts, message cards and the review of a reply.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * "edit_prompt" ends in a colon and a space so that further words can follow directly, and
 * trimming it would join them. "retry_request" is the person's own request, and it must keep the
 * part that asks not to send the new draft yet.
 */
export const cardsEmail: TranslationOf<typeof english, "ar"> = {
  "chat.email.approve": "موافقة",
  "chat.email.approved": "تمت الموافقة",
  "chat.email.draft": "مسودة",
  "chat.email.retry_request":
    "لم تُرسل رسالة البريد الإلكتروني تلك. اكتب لي مسودة جديدة منها لأراجعها، ولا ترسلها بعد.",
  "chat.email.review": "مراجعة",
  "chat.email.review_requested": "طُلبت مسودة جديدة",
  "chat.email.save_failed": "لم تُحفظ تغييراتك.",
  "chat.email.title": "رسالة بريد إلكتروني",
  "chat.email.unavailable": "رسالة البريد الإلكتروني هذه غير متاحة",
  "chat.email.writing": "يكتب رسالة بريد إلكتروني",
  "chat.tool.messages.edit_prompt": "غيّر الرسالة على هذا النحو: ",
  "chat.tool.messages.send_failed": "لم تُرسل الرسالة.",
  "chat.tool.messages.unavailable": "هذه الرسالة غير متاحة",
  "chat.tool.messages.writing": "يكتب رسالة",
  "gmail.review.message": "الرسالة",
  "gmail.review.original": "ردًا على",
  "gmail.review.response": "ردك",
  "gmail.review.subject": "الموضوع",
};
