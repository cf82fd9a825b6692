/*
 * Carries the Russian text for app-wide banners, push notifications, the sidebar and workspace
 * switching. Key prefixes do not map to one module: public_profile keys also sit in ru/people.ts,
 * and workspace.invitation keys in ru/workspace-setup.ts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * "Ответ не отправлен" states a failure, while "Возможно, этот ответ не отправлен" leaves the
 * outcome open; merging them would claim more than is known. The switcher label puts {name} after
 * a colon, so a name such as "Личное" fits without a case ending.
 */
export const shell: TranslationOf<typeof english, "ru"> = {
  "app.banner.lost_work": "Vesk закрылся раньше, чем всё сохранилось. Проверь, что было сделано последним.",
  "app.banner.notifications": "Включи уведомления, чтобы узнавать о новых сообщениях.",
  "app.banner.notifications_denied": "Уведомления от Vesk выключены в настройках компьютера.",
  "app.banner.notifications_enable": "Включить",
  "app.banner.notifications_error": "Vesk не смог проверить, можно ли присылать тебе уведомления.",
  "app.banner.notifications_missed": "Сообщение осталось незамеченным: уведомления выключены.",
  "app.banner.notifications_pending": "Ждём ответа компьютера…",
  "app.banner.outdated": "Данными на этом устройстве пользуется более новая версия Vesk.",
  "notifications.reply_failed": "Ответ не отправлен",
  "public_profile.more": "Ещё",
  "push.reply.action": "Ответить",
  "push.reply.may_not_be_sent": "Возможно, этот ответ не отправлен",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Свернуть боковое меню",
  "sidebar.action.expand": "Развернуть боковое меню",
  "workspace.invitation.notification": "Ответь на приглашение в Vesk.",
  "workspace.invitation.notification_body": "Открой Vesk и узнай, кто тебя приглашает.",
  "workspace.invitation.notification_title": "Тебя приглашают в рабочее пространство",
  "workspace.invitation.title": "Тебя приглашают в {name}",
  "workspace.personal": "Личное",
  "workspace.switcher.current": "Рабочие пространства: {name}",
  "workspace.switcher.title": "Рабочие пространства",
  "workspace.switcher.waiting": "Новости в рабочих пространствах",
};
