/*
 * Holds the Arabic text for shared interface controls: command list, emoji grid, photo editor,
 * drag sorting, panels and the discard-changes prompt. Key prefixes vary, so a key's prefix alone
 * does not tell which module holds it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable strings follow one keyboard move: picked_up, then moved, then dropped or put_back.
 * With {index} 2 and {total} 5, moved reads "2 من 5", so {index} has to be counted from one. The
 * instructions name the space bar, arrows and Escape, and must match the keys handled.
 */
export const controls: TranslationOf<typeof english, "ar"> = {
  "controls.command_list.results": "النتائج",
  "controls.emoji.failed": "تعذّر تحميل الرموز التعبيرية.",
  "controls.emoji.grid": "الرموز التعبيرية",
  "controls.emoji.search": "البحث في الرموز التعبيرية",
  "controls.photo_editor.stage": "موضع الصورة. حرّكها بمفاتيح الأسهم.",
  "controls.photo_editor.zoom": "التكبير",
  "controls.ready_to_open": "أصبح جاهزًا. انقر لفتحه.",
  "controls.sidebar.resize": "تغيير عرض الشريط الجانبي",
  "controls.sortable.dropped": "تم إفلات {title} في الموضع {index} من {total}.",
  "controls.sortable.instructions":
    "اضغط مفتاح المسافة لنقله. اختر موضعه بمفاتيح الأسهم، ثم اضغط مفتاح المسافة لإفلاته أو Escape لإعادته إلى مكانه.",
  "controls.sortable.moved": "أصبح {title} في الموضع {index} من {total}.",
  "controls.sortable.picked_up": "تم التقاط {title}.",
  "controls.sortable.put_back": "عاد {title} إلى مكانه.",
  "controls.toast.region": "الإشعارات",
  "panel.collapse": "طي اللوحة",
  "panel.expand": "توسيع اللوحة",
  "panel.more_actions": "إجراءات أخرى",
  "panel.resize": "تغيير حجم اللوحة",
  "settings.profile.edit_photo": "تعديل الصورة",
  "thread_settings.discard": "تجاهل التغييرات",
  "thread_settings.discard_message": "لم تُحفظ تغييراتك.",
  "thread_settings.discard_title": "هل تريد تجاهل التغييرات؟",
  "thread_settings.keep_editing": "مواصلة التعديل",
  "window.back_to_app": "العودة إلى التطبيق",
};
