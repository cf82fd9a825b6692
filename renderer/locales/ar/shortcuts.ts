/*
 * Provides the Arabic text for the keyboard shortcut settings, from recording new keys to
 * rejecting or resetting them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * {keys} is the rejected combination. In send_option, {send} and {line} are separate: with Enter
 * and Shift+Enter it says the first sends and the second starts a new line, so swapping them
 * reverses the meaning.
 */
export const shortcuts: TranslationOf<typeof english, "ar"> = {
  "settings.shortcuts.error.taken": "يستخدم تطبيق آخر {keys}. جرّب مفاتيح أخرى.",
  "settings.shortcuts.error.unsupported": "لا يمكن استخدام {keys} في كل التطبيقات. جرّب مفاتيح أخرى.",
  "settings.shortcuts.group.sending": "الإرسال",
  "settings.shortcuts.hint": "اختر اختصارًا واضغط مفاتيح جديدة، أو Backspace لإزالته.",
  "settings.shortcuts.recording": "اضغط المفاتيح…",
  "settings.shortcuts.reset": "استعادة الافتراضي",
  "settings.shortcuts.reset_all": "إعادة تعيين كل الاختصارات",
  "settings.shortcuts.reset_done": "أُعيد تعيين الاختصارات",
  "settings.shortcuts.send": "إرسال الرسالة",
  "settings.shortcuts.send_option": "{send} للإرسال، {line} لسطر جديد",
  "settings.shortcuts.unassigned": "لا شيء",
};
