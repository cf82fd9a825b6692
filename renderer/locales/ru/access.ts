/*
 * Gives the Russian wording for choosing what Vesk may know about a person in a given chat, from
 * chat-only access through a balanced level to everything, with a custom choice beside them. The
 * explanations spell out what each level covers, and the memory chooser does the same for
 * remembered facts alone. These sentences describe privacy behaviour to the user, so they need to
 * change together with the access they describe.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Russian picks plural forms by the last digits, so one is not limited to 1: a count of 21 also
 * uses it and gives "ещё 21 человек", which is why {count} must stay in that form. A count of 3
 * takes few, 11 takes many, and a fraction such as 1.5 takes other, hence the genitive singular
 * "другого". Elsewhere the phrasing avoids agreement: "Включено: {enabled} из {total}" reads
 * correctly for 1 of 4 and 3 of 4 alike, and "где есть {names}" lets names stay in the nominative.
 * The custom and customized keys share a text but are separate entries.
 */
export const access: TranslationOf<typeof english, "ru"> = {
  "chat_access.others": {
    zero: "Других: {count}",
    one: "ещё {count} человек",
    few: "{count} других",
    many: "{count} других",
    other: "{count} другого",
  },
  "chat_access.set_connections": "Выбери, что может использовать Vesk",
  "contacts.title": "Контакты",
  "location.title": "Геопозиция",
  "photos.title": "Фото",
  "screen_time.title": "Экранное время",
  "thread_settings.access.chat_only": "Только чат",
  "thread_settings.access.connected": "Всё",
  "thread_settings.access.connections.add_account": "Добавить другой аккаунт",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk использует твою геопозицию и то из своей памяти о тебе, чем можно делиться.",
  "thread_settings.access.connections.connect_more": "Подключить ещё",
  "thread_settings.access.connections.count": "Включено: {enabled} из {total}",
  "thread_settings.access.connections.customized_explanation": "Vesk использует то, что здесь разрешено.",
  "thread_settings.access.connections.description":
    "Выбери, какими сведениями о тебе Vesk может пользоваться в этом чате.",
  "thread_settings.access.connections.full_explanation":
    "Vesk использует всё, что помнит о тебе, твою геопозицию и твои подключения.",
  "thread_settings.access.connections.group_question":
    "Какими сведениями о тебе Vesk может пользоваться в чате «{name}»?",
  "thread_settings.access.connections.health_title": "Здоровье",
  "thread_settings.access.connections.memory_description": "Что Vesk помнит о тебе.",
  "thread_settings.access.connections.memory_title": "Память",
  "thread_settings.access.connections.people_question":
    "Какими сведениями о тебе Vesk может пользоваться в чате, где есть {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk использует только то, что сказано в этом чате.",
  "thread_settings.access.connections.title": "Какими сведениями о тебе Vesk может пользоваться здесь?",
  "thread_settings.access.connections.wallet_boundary":
    "Пароли и номера карт никогда не показываются в чате.",
  "thread_settings.access.connections.wallet_description": "Выбери, что Vesk может использовать в этом чате.",
  "thread_settings.access.connections.wallet_none": "Ничего",
  "thread_settings.access.custom": "Выборочно",
  "thread_settings.access.customized": "Выборочно",
  "thread_settings.access.memory_chooser.existing_access": "Как раньше",
  "thread_settings.access.memory_chooser.off_description": "Vesk не использует ничего из того, что помнит.",
  "thread_settings.access.memory_chooser.off_title": "Выключено",
  "thread_settings.access.memory_chooser.private_description": "Всё, даже личное.",
  "thread_settings.access.memory_chooser.private_short_title": "Всё",
  "thread_settings.access.memory_chooser.private_title": "Весь личный контекст",
  "thread_settings.access.memory_chooser.public_description": "То, что можно знать каждому.",
  "thread_settings.access.memory_chooser.public_short_title": "Открытое",
  "thread_settings.access.memory_chooser.public_title": "Открытые сведения",
  "thread_settings.access.memory_chooser.warning_description": "Ответы Vesk здесь могут прочитать все.",
  "thread_settings.access.personalized": "Сбалансированно",
  "thread_settings.access.title": "Что может использовать Vesk",
};
