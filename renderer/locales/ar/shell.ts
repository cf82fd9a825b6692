/*
 * Supplies the Arabic text for the app frame: banners, notification prompts, replies sent from
 * notifications, the sidebar and the workspace switcher. Banner texts treat notifications that are
 * off, denied, pending or failing their check as separate states.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * reply_failed states that the reply was not sent, while may_not_be_sent leaves the outcome open,
 * so their wording should not be merged. Of the invitation strings only workspace.invitation.title
 * takes {name}; the notification texts name neither the workspace nor the inviter.
 */
export const shell: TranslationOf<typeof english, "ar"> = {
  "app.banner.lost_work": "أُغلق Vesk قبل حفظ كل شيء. تحقق من آخر ما فعلته.",
  "app.banner.notifications": "شغّل الإشعارات لتعلم بالرسائل الجديدة.",
  "app.banner.notifications_denied": "إشعارات Vesk متوقفة في إعدادات الكمبيوتر.",
  "app.banner.notifications_enable": "تشغيل",
  "app.banner.notifications_error": "تعذّر على Vesk التحقق من إذن إرسال الإشعارات.",
  "app.banner.notifications_missed": "فاتتك رسالة لأن الإشعارات متوقفة.",
  "app.banner.notifications_pending": "في انتظار رد الكمبيوتر…",
  "app.banner.outdated": "يستخدم إصدار أحدث من Vesk البيانات المحفوظة على هذا الجهاز.",
  "notifications.reply_failed": "لم يُرسل ردك",
  "public_profile.more": "المزيد",
  "push.reply.action": "رد",
  "push.reply.may_not_be_sent": "ربما لم يُرسل هذا الرد",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "طي الشريط الجانبي",
  "sidebar.action.expand": "توسيع الشريط الجانبي",
  "workspace.invitation.notification": "ردّ على الدعوة في Vesk.",
  "workspace.invitation.notification_body": "افتح Vesk لتعرف من يدعوك.",
  "workspace.invitation.notification_title": "تمت دعوتك إلى مساحة عمل",
  "workspace.invitation.title": "تمت دعوتك إلى {name}",
  "workspace.personal": "المساحة الشخصية",
  "workspace.switcher.current": "مساحات العمل: {name}",
  "workspace.switcher.title": "مساحات العمل",
  "workspace.switcher.waiting": "مستجدات غير مقروءة في مساحات العمل",
};
