import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

export const shell: TranslationOf<typeof english, "uk"> = {
  "app.banner.lost_work": "Vesk закрився раніше, ніж усе збереглося. Перевір, що було зроблено останнім.",
  "app.banner.notifications": "Увімкни сповіщення, щоб знати про нові повідомлення.",
  "app.banner.notifications_denied": "Сповіщення для Vesk вимкнено в налаштуваннях комп’ютера.",
  "app.banner.notifications_enable": "Увімкнути",
  "app.banner.notifications_error": "Не вдалося перевірити, чи має Vesk дозвіл на сповіщення.",
  "app.banner.notifications_missed": "Повідомлення пропущено, бо сповіщення вимкнено.",
  "app.banner.notifications_pending": "Чекаємо на відповідь комп’ютера…",
  "app.banner.outdated": "Даними на цьому пристрої користується новіша версія Vesk.",
  "notifications.reply_failed": "Твою відповідь не надіслано",
  "public_profile.more": "Інше",
  "push.reply.action": "Відповісти",
  "push.reply.may_not_be_sent": "Можливо, цю відповідь не надіслано",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Згорнути бічну панель",
  "sidebar.action.expand": "Розгорнути бічну панель",
  "workspace.invitation.notification": "Дай відповідь на запрошення у Vesk.",
  "workspace.invitation.notification_body": "Відкрий Vesk, щоб побачити, хто тебе запрошує.",
  "workspace.invitation.notification_title": "Тебе запрошують до робочого простору",
  "workspace.invitation.title": "Тебе запрошують до робочого простору {name}",
  "workspace.personal": "Особисте",
  "workspace.switcher.current": "Робочі простори: {name}",
  "workspace.switcher.title": "Робочі простори",
  "workspace.switcher.waiting": "Непрочитані новини робочого простору",
};
