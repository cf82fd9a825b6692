/*
 * Supplies the Bulgarian text for the chat list and chat header: pin, mute and delete notices,
 * draft previews, unread summaries and when a person was last online.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * Bulgarian plural rules know only one and other, with one meaning exactly 1, so 21 takes the
 * other form. Zero is an extra form with wording of its own: 0 hours reads "преди по-малко от
 * час", 1 reads "преди 1 час" and 5 reads "преди 5 часа". Zero minutes repeats the just_now text,
 * and zero days says today, so neither shows a bare 0.
 */
export const chat: TranslationOf<typeof english, "bg"> = {
  "chat.action.mute": "Заглушаване",
  "chat.action.unmute": "Включване на звука",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "Вчера",
  "chat.deleted": "Чатът е изтрит",
  "chat.draft.attachments": {
    zero: "Няма прикачени файлове",
    one: "{count} прикачен файл",
    other: "{count} прикачени файла",
  },
  "chat.draft.label": "Чернова:",
  "chat.draft.pasted_text": "Поставен текст",
  "chat.draft.reply": "Отговор",
  "chat.marked_unread": "Маркиран като непрочетен",
  "chat.muted": "Чатът е заглушен",
  "chat.participant_count": {
    zero: "{count} участници",
    one: "{count} участник",
    other: "{count} участници",
  },
  "chat.pinned": "Чатът е закачен",
  "chat.restored": "Чатът е възстановен",
  "chat.summary.unread": {
    zero: "Обобщаване на непрочетените съобщения",
    one: "Обобщаване на {count} непрочетено съобщение",
    other: "Обобщаване на {count} непрочетени съобщения",
  },
  "chat.thread_id_copied": "Идентификаторът на чата е копиран",
  "chat.thread_id_copy_failed": "Идентификаторът на чата не можа да се копира.",
  "chat.typing.someone": "Някой",
  "chat.unmuted": "Звукът на чата е включен",
  "chat.unpinned": "Чатът е откачен",
  "presence.last_seen.days": {
    zero: "Последно на линия днес",
    one: "Последно на линия преди {count} ден",
    other: "Последно на линия преди {count} дни",
  },
  "presence.last_seen.hours": {
    zero: "Последно на линия преди по-малко от час",
    one: "Последно на линия преди {count} час",
    other: "Последно на линия преди {count} часа",
  },
  "presence.last_seen.just_now": "Последно на линия току-що",
  "presence.last_seen.minutes": {
    zero: "Последно на линия току-що",
    one: "Последно на линия преди {count} минута",
    other: "Последно на линия преди {count} минути",
  },
  "presence.last_seen.over_a_week": "Последно на линия преди повече от седмица",
  "presence.online": "На линия",
  "sharing.new_group": "Нова група",
  "sharing.new_thread": "Нов чат",
  "thread_settings.thread": "Чат",
};
