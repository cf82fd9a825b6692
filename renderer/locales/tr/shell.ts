/*
 * Supplies the Turkish wording for the frame around the chats: banners, notifications, the sidebar
 * and the workspace switcher. The notification banners tell apart permission not yet given,
 * permission refused in the computer's settings, a pending answer and a failed check, because the
 * user has to act differently in each case.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * notifications.reply_failed states that a reply was not sent, while push.reply.may_not_be_sent
 * leaves it open; making the second one certain could lead the user to send a reply twice.
 * push.summary.line is just two placeholders and a colon, so it counts as having no words to
 * translate.
 */
export const shell: TranslationOf<typeof english, "tr"> = {
  "app.banner.lost_work": "Vesk, her şey kaydedilmeden kapandı. En son ne yaptığını kontrol et.",
  "app.banner.notifications": "Yeni mesajlardan haberdar olmak için bildirimleri aç.",
  "app.banner.notifications_denied": "Vesk bildirimleri bilgisayarının ayarlarında kapalı.",
  "app.banner.notifications_enable": "Aç",
  "app.banner.notifications_error": "Vesk, bildirim gönderme izni olup olmadığını kontrol edemedi.",
  "app.banner.notifications_missed": "Bildirimler kapalı olduğu için bir mesajı kaçırdın.",
  "app.banner.notifications_pending": "Bilgisayarının yanıtı bekleniyor…",
  "app.banner.outdated": "Bu aygıttaki verileri Vesk’in daha yeni bir sürümü kullanıyor.",
  "notifications.reply_failed": "Yanıtın gönderilmedi",
  "public_profile.more": "Diğer",
  "push.reply.action": "Yanıtla",
  "push.reply.may_not_be_sent": "Bu yanıt gönderilmemiş olabilir",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Kenar çubuğunu daralt",
  "sidebar.action.expand": "Kenar çubuğunu genişlet",
  "workspace.invitation.notification": "Daveti Vesk’te yanıtla.",
  "workspace.invitation.notification_body": "Seni kimin davet ettiğini görmek için Vesk’i aç.",
  "workspace.invitation.notification_title": "Bir çalışma alanına davet edildin",
  "workspace.invitation.title": "{name} çalışma alanına davet edildin",
  "workspace.personal": "Kişisel",
  "workspace.switcher.current": "Çalışma alanları: {name}",
  "workspace.switcher.title": "Çalışma alanları",
  "workspace.switcher.waiting": "Çalışma alanlarında okunmamış yenilikler",
};
