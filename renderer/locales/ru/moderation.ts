import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

export const moderation: TranslationOf<typeof english, "ru"> = {
  "moderation.action.report": "Отправить жалобу",
  "moderation.block.confirmation": "Заблокировать пользователя {name}?",
  "moderation.block.failure": "Не удалось заблокировать этого человека. Попробуй ещё раз.",
  "moderation.block.message":
    "Ты и {name} не сможете писать друг другу. Разблокировать можно в любой момент.",
  "moderation.composer.blocked": "У тебя заблокирован пользователь {name}.",
  "moderation.composer.unavailable": "В этом чате нельзя писать.",
  "moderation.details.title": "Что случилось?",
  "moderation.leave_suggestion.message": "Ты больше не увидишь её сообщений.",
  "moderation.leave_suggestion.title": "Заодно выйти из этой группы?",
  "moderation.report.confirmation": "Выбрана причина «{reason}».",
  "moderation.report.group_unavailable": "Этой группы больше нет.",
  "moderation.report.loading": "Загрузка причин",
  "moderation.report.message_note": "Тот, кто будет разбираться, увидит это сообщение.",
  "moderation.report.subject.group_chat": "Пожаловаться на эту группу",
  "moderation.report.subject.image": "Пожаловаться на это изображение",
  "moderation.report.subject.message": "Пожаловаться на это сообщение",
  "moderation.report.subject.user": "Пожаловаться на этого человека",
  "moderation.report.subject.video": "Пожаловаться на это видео",
  "moderation.report.submit": "Отправить эту жалобу?",
  "moderation.report_suggestion.message": "Если {name} ведёт себя недопустимо, сообщи нам.",
  "moderation.report_suggestion.title": "Заодно пожаловаться на пользователя {name}?",
  "moderation.success.desc": "Спасибо. Мы разберёмся.",
  "moderation.success.title": "Жалоба отправлена",
  "moderation.unblock.failure": "Не удалось разблокировать этого человека. Попробуй ещё раз.",
  "moderation.unblock.success": "Блокировка снята",
  "public_profile.block": "Заблокировать",
  "public_profile.report": "Пожаловаться",
  "public_profile.unblock": "Разблокировать",
};
