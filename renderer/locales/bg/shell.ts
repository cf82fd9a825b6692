/*
 * Carries Bulgarian text for the app frame: banners, system notifications, the sidebar and the
 * workspace switcher. The banner texts separate several notification states, among them turned
 * off, waiting for an answer and failed to check.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * Two reply messages differ in certainty: one says the reply was not sent, the other that it may
 * not have been. The push summary has no words to translate, only the order and punctuation of its
 * slots. "Работни пространства: {name}" puts the name after a colon, so it needs no grammatical
 * agreement.
 */
export const shell: TranslationOf<typeof english, "bg"> = {
  "app.banner.lost_work":
    "Vesk се затвори, преди всичко да бъде запазено. Проверете последното, което направихте.",
  "app.banner.notifications": "Включете известията, за да научавате за новите съобщения.",
  "app.banner.notifications_denied": "Известията от Vesk са изключени в настройките на компютъра ви.",
  "app.banner.notifications_enable": "Включване",
  "app.banner.notifications_error": "Vesk не успя да провери дали може да ви изпраща известия.",
  "app.banner.notifications_missed": "Пропуснахте съобщение, защото известията са изключени.",
  "app.banner.notifications_pending": "Изчаква се отговорът на компютъра ви…",
  "app.banner.outdated": "По-нова версия на Vesk използва данните на това устройство.",
  "notifications.reply_failed": "Отговорът ви не е изпратен",
  "public_profile.more": "Още",
  "push.reply.action": "Отговор",
  "push.reply.may_not_be_sent": "Този отговор може да не е изпратен",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Свиване на страничната лента",
  "sidebar.action.expand": "Разгъване на страничната лента",
  "workspace.invitation.notification": "Отговорете на поканата във Vesk.",
  "workspace.invitation.notification_body": "Отворете Vesk, за да видите кой ви кани.",
  "workspace.invitation.notification_title": "Имате покана за работно пространство",
  "workspace.invitation.title": "Имате покана за {name}",
  "workspace.personal": "Лично",
  "workspace.switcher.current": "Работни пространства: {name}",
  "workspace.switcher.title": "Работни пространства",
  "workspace.switcher.waiting": "Непрочетени новини от работни пространства",
};
