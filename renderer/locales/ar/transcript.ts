/*
 * Gives the Arabic text for the message list, its announcements and the words that stand in for
 * code, tables and checklist items.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The done and to_do strings end in a space on purpose to be followed by text; trimming it would
 * join the colon to the next word.
 */
export const transcript: TranslationOf<typeof english, "ar"> = {
  "chat.history.failed": "تعذّر تحميل الرسائل. حاول مجددًا.",
  "chat.text.code": "شيفرة برمجية",
  "chat.text.done": "تم: ",
  "chat.text.table": "جدول",
  "chat.text.to_do": "للإنجاز: ",
  "chat.transcript.announce.attachment": "أرسل {name} مرفقًا",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "الرسائل",
  "chat.transcript.open_latest": "الانتقال إلى أحدث الرسائل",
  "chat.transcript.scroll_to_newest": "التمرير إلى أحدث رسالة",
  "chat.unsupported.title": "لا يمكن عرض هذه الرسالة",
};
