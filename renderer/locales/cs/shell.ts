/*
 * Supplies the Czech text around the main window: banners, notifications, quick replies, the
 * sidebar and the workspace switcher.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The notification banners follow the permission state: an invitation to turn them on, waiting for
 * the computer's answer, and denied, which points to the computer's settings. reply_failed states
 * a failure, whereas may_not_be_sent leaves the outcome open. The workspace name appears in
 * invitation.title but not in notification_title, which has no placeholder to fill.
 */
export const shell: TranslationOf<typeof english, "cs"> = {
  "app.banner.lost_work":
    "Vesk se zavřel dřív, než se všechno uložilo. Zkontrolujte, co jste dělali naposledy.",
  "app.banner.notifications": "Zapněte si oznámení, ať víte o nových zprávách.",
  "app.banner.notifications_denied": "Oznámení pro Vesk jsou v nastavení počítače vypnutá.",
  "app.banner.notifications_enable": "Zapnout",
  "app.banner.notifications_error": "Vesku se nepodařilo zjistit, jestli vám smí posílat oznámení.",
  "app.banner.notifications_missed": "Unikla vám zpráva, protože jsou oznámení vypnutá.",
  "app.banner.notifications_pending": "Čeká se na odpověď počítače…",
  "app.banner.outdated": "Data v tomto zařízení používá novější verze Vesku.",
  "notifications.reply_failed": "Vaše odpověď se neodeslala",
  "public_profile.more": "Další možnosti",
  "push.reply.action": "Odpovědět",
  "push.reply.may_not_be_sent": "Tato odpověď se možná neodeslala",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Sbalit boční panel",
  "sidebar.action.expand": "Rozbalit boční panel",
  "workspace.invitation.notification": "Odpovězte na pozvánku ve Vesku.",
  "workspace.invitation.notification_body": "Otevřete Vesk a uvidíte, kdo vás zve.",
  "workspace.invitation.notification_title": "Máte pozvánku do pracovního prostoru",
  "workspace.invitation.title": "Máte pozvánku do prostoru {name}",
  "workspace.personal": "Osobní",
  "workspace.switcher.current": "Pracovní prostory: {name}",
  "workspace.switcher.title": "Pracovní prostory",
  "workspace.switcher.waiting": "Nepřečtené novinky z pracovních prostorů",
};
