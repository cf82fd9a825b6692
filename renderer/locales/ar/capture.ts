/*
 * Holds the Arabic texts for the quick message window and its choice of conversation.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * {keys} sits in mid-sentence, so the words on both sides must still read well around a shortcut.
 */
export const capture: TranslationOf<typeof english, "ar"> = {
  "capture.archived": "هذه المحادثة مؤرشفة",
  "capture.destination": "إرسال إلى",
  "capture.destination_named": "إرسال إلى {chat}",
  "capture.label": "رسالة سريعة",
  "capture.no_matches": "لا توجد محادثات مطابقة",
  "capture.open_vesk": "فتح Vesk",
  "capture.placeholder": "اكتب شيئًا، أو اضغط {keys} لاختيار محادثة",
  "capture.search": "البحث في المحادثات",
  "capture.setup": "أكمل إعداد Vesk، وستتمكن من الكتابة إليه من أي تطبيق.",
};
