import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

export const links: TranslationOf<typeof english, "ru"> = {
  "invitation.action.close": "Закрыть",
  "invitation.member_count": {
    zero: "С участниками ({count})",
    one: "С {count} участником",
    few: "С {count} участниками",
    many: "С {count} участниками",
    other: "С {count} участника",
  },
  "invitation.title": "Вступить в «{title}»",
  "invitation.with_names": "Участники: {names}",
  "invitation.with_names_more": {
    zero: "Участники: {names}",
    one: "Участники: {names} и ещё {count}",
    few: "Участники: {names} и ещё {count}",
    many: "Участники: {names} и ещё {count}",
    other: "Участники: {names} и ещё {count}",
  },
  "links.app_unavailable": "Этого приложения нет ни в одном из твоих чатов",
  "public_profile.unavailable_message": "Проверь ссылку и интернет, а затем попробуй ещё раз.",
  "public_profile.unavailable_title": "Не удалось открыть этот профиль",
  "workspace.invitation.accept": "Вступить в рабочее пространство",
  "workspace.invitation.ask_admin":
    "Возможно, срок приглашения истёк. Попробуй ещё раз или попроси новое у администратора рабочего пространства.",
  "workspace.invitation.code": "Код",
  "workspace.invitation.failed": "Не удалось отправить код. Попробуй ещё раз.",
  "workspace.invitation.join_channels": "Вступить в чаты",
  "workspace.invitation.unavailable": "Не удалось открыть это приглашение",
  "workspace.join.close_failed": "Не удалось закрыть эту страницу. Попробуй ещё раз.",
  "workspace.join.failed": "Не получилось. Попробуй ещё раз.",
  "workspace.join.request_sent": "Заявка отправлена",
  "workspace.join.title": "Вступить в {name}",
  "workspace.link.ask_to_join": "Подать заявку",
  "workspace.link.open_failed": "Не удалось открыть это рабочее пространство",
  "workspace.link.request_detail":
    "Ты вступишь, как только администратор рабочего пространства одобрит заявку.",
  "workspace.onboarding.code.failed": "Код не подошёл. Проверь его и попробуй ещё раз.",
  "workspace.onboarding.code.hint": "Мы отправим код на {email}.",
  "workspace.onboarding.code.send": "Отправить код",
  "workspace.onboarding.code.send_failed": "Не удалось отправить код. Попробуй ещё раз.",
  "workspace.onboarding.email.label": "Рабочая почта",
  "workspace.onboarding.email.other": "Другая почта",
  "workspace.onboarding.email.title": "Твоя почта для {name}",
  "workspace.onboarding.email.verify_failed": "Не удалось подтвердить почту. Попробуй ещё раз.",
};
