/*
 * Carries the Hungarian text for the app's frame: status banners, notification prompts, quick
 * replies from a notification, the sidebar toggle and the workspace switcher. Entries are looked
 * up by key and several have slots in braces for run-time values.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The notification banners describe different states, so they can't share one text: not yet
 * enabled, denied in the computer's settings, check failed, a message already missed, and waiting
 * for the system's answer. `push.reply.may_not_be_sent` is deliberately less certain than
 * `notifications.reply_failed`, which states a definite failure. `push.summary.line` is just two
 * slots and a colon, giving for example "Anna: Szia".
 */
export const shell: TranslationOf<typeof english, "hu"> = {
  "app.banner.lost_work":
    "A Vesk bezárult, mielőtt minden mentésre került. Nézd meg, mit csináltál utoljára.",
  "app.banner.notifications": "Kapcsold be az értesítéseket, hogy tudj az új üzenetekről.",
  "app.banner.notifications_denied": "A Vesk értesítései ki vannak kapcsolva a számítógéped beállításaiban.",
  "app.banner.notifications_enable": "Bekapcsolás",
  "app.banner.notifications_error": "Nem sikerült megnézni, küldhet-e a Vesk értesítést.",
  "app.banner.notifications_missed": "Lemaradtál egy üzenetről, mert az értesítések ki vannak kapcsolva.",
  "app.banner.notifications_pending": "Várakozás a számítógéped válaszára…",
  "app.banner.outdated": "Az eszközön lévő adatokat a Vesk egy újabb verziója használja.",
  "notifications.reply_failed": "Nem sikerült elküldeni a válaszodat",
  "public_profile.more": "Továbbiak",
  "push.reply.action": "Válasz",
  "push.reply.may_not_be_sent": "Lehet, hogy ez a válasz nem ment el",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Oldalsáv összecsukása",
  "sidebar.action.expand": "Oldalsáv kibontása",
  "workspace.invitation.notification": "A meghívóra a Veskben válaszolhatsz.",
  "workspace.invitation.notification_body": "Nyisd meg a Vesket, és megtudod, ki hív meg.",
  "workspace.invitation.notification_title": "Meghívtak egy munkaterületre",
  "workspace.invitation.title": "Meghívtak ide: {name}",
  "workspace.personal": "Személyes",
  "workspace.switcher.current": "Munkaterületek: {name}",
  "workspace.switcher.title": "Munkaterületek",
  "workspace.switcher.waiting": "Olvasatlan újdonságok a munkaterületeken",
};
