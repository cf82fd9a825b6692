/*
 * Words what a user meets after following a link: chat invitations, public profiles, and joining a
 * workspace by request or with a code sent to a work email.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * In with_names_more, count is the number of people beyond the listed names: "Ana, Ivan" with 3
 * gives "Участници: Ana, Ivan и още 3", and zero leaves the tail off. The ask_admin text never
 * names its subject; "изтекла" and "нова" agree with "покана" in the unavailable text, so
 * replacing that noun means adjusting both. Code failures are also distinct: send_failed means
 * none could be sent, while code.failed means the entered one was not accepted.
 */
export const links: TranslationOf<typeof english, "bg"> = {
  "invitation.action.close": "Затваряне",
  "invitation.member_count": {
    zero: "В чата има {count} участници",
    one: "В чата има {count} участник",
    other: "В чата има {count} участници",
  },
  "invitation.title": "Присъединяване към {title}",
  "invitation.with_names": "Участници: {names}",
  "invitation.with_names_more": {
    zero: "Участници: {names}",
    one: "Участници: {names} и още {count}",
    other: "Участници: {names} и още {count}",
  },
  "links.app_unavailable": "Това приложение не е в никой от чатовете ви",
  "public_profile.unavailable_message": "Проверете връзката към профила и интернета си и опитайте отново.",
  "public_profile.unavailable_title": "Този профил не можа да се отвори",
  "workspace.invitation.accept": "Присъединяване",
  "workspace.invitation.ask_admin":
    "Може да е изтекла. Опитайте отново или помолете администратор на работното пространство за нова.",
  "workspace.invitation.code": "Код",
  "workspace.invitation.failed": "Кодът не можа да се изпрати. Опитайте отново.",
  "workspace.invitation.join_channels": "Присъединяване към чатовете",
  "workspace.invitation.unavailable": "Тази покана не можа да се отвори",
  "workspace.join.close_failed": "Тази страница не можа да се затвори. Опитайте отново.",
  "workspace.join.failed": "Не се получи. Опитайте отново.",
  "workspace.join.request_sent": "Молбата е изпратена",
  "workspace.join.title": "Присъединяване към {name}",
  "workspace.link.ask_to_join": "Молба за присъединяване",
  "workspace.link.open_failed": "Това работно пространство не можа да се отвори",
  "workspace.link.request_detail":
    "Ще се присъедините веднага щом администратор на работното пространство одобри молбата ви.",
  "workspace.onboarding.code.failed": "Този код не е приет. Проверете го и опитайте отново.",
  "workspace.onboarding.code.hint": "Ще изпратим код на {email}.",
  "workspace.onboarding.code.send": "Изпращане на код",
  "workspace.onboarding.code.send_failed": "Кодът не можа да се изпрати. Опитайте отново.",
  "workspace.onboarding.email.label": "Служебен имейл",
  "workspace.onboarding.email.other": "Друг имейл",
  "workspace.onboarding.email.title": "Вашият имейл за {name}",
  "workspace.onboarding.email.verify_failed": "Имейлът ви не можа да се потвърди. Опитайте отново.",
};
