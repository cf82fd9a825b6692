/*
 * Supplies the Ukrainian text for choosing what the assistant may draw on in a chat: connections,
 * memory, location and stored items. The English group is imported for its type alone, and typeof
 * english feeds TranslationOf, so the shape of this object is tied to the English one while no
 * English strings are loaded from here. Values are either plain strings or a set of plural forms,
 * with names in braces marking where values go. The wording addresses the user informally, as
 * "ти", and new entries need to keep that tone.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Plural forms follow the Ukrainian categories: 1 and 21 take one, 2 to 4 and 22 take few, 5 to 20
 * take many, and fractions such as 1.5 take other. So 21 gives "ще 21 особа", but 11 gives "ще 11
 * осіб". Those rules put 0 under many, which means the zero form depends on a lookup that treats 0
 * specially. The explanation texts are promises about data use: private covers what was said in
 * the chat, balanced adds location and shareable memory, full adds connections and the whole
 * memory. Change them together with the behaviour.
 */
export const access: TranslationOf<typeof english, "uk"> = {
  "chat_access.others": {
    zero: "ще {count}",
    one: "ще {count} особа",
    few: "ще {count} особи",
    many: "ще {count} осіб",
    other: "ще {count} особи",
  },
  "chat_access.set_connections": "Вибрати, що Vesk може використовувати",
  "contacts.title": "Контакти",
  "location.title": "Геопозиція",
  "photos.title": "Фото",
  "screen_time.title": "Екранний час",
  "thread_settings.access.chat_only": "Лише чат",
  "thread_settings.access.connected": "Усе",
  "thread_settings.access.connections.add_account": "Додати інший обліковий запис",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk використовує твою геопозицію і те, що пам’ятає про тебе й чим можна ділитися.",
  "thread_settings.access.connections.connect_more": "Підключити більше",
  "thread_settings.access.connections.count": "Увімкнено {enabled} із {total}",
  "thread_settings.access.connections.customized_explanation": "Vesk використовує те, що дозволено тут.",
  "thread_settings.access.connections.description":
    "Вибери, які відомості про тебе Vesk використовує в цьому чаті.",
  "thread_settings.access.connections.full_explanation":
    "Vesk використовує твою геопозицію, твої підключення і все, що пам’ятає про тебе.",
  "thread_settings.access.connections.group_question":
    "Які відомості про тебе може використовувати Vesk у чаті «{name}»?",
  "thread_settings.access.connections.health_title": "Здоров’я",
  "thread_settings.access.connections.memory_description": "Що Vesk пам’ятає про тебе.",
  "thread_settings.access.connections.memory_title": "Пам’ять",
  "thread_settings.access.connections.people_question":
    "Які відомості про тебе може використовувати Vesk у цьому чаті? Учасники: {names}",
  "thread_settings.access.connections.private_explanation":
    "Vesk використовує лише те, що сказано в цьому чаті.",
  "thread_settings.access.connections.title": "Які відомості про тебе може використовувати Vesk тут?",
  "thread_settings.access.connections.wallet_boundary":
    "Паролі й номери карток ніколи не з’являються в чаті.",
  "thread_settings.access.connections.wallet_description":
    "Вибери, що Vesk може використовувати в цьому чаті.",
  "thread_settings.access.connections.wallet_none": "Нічого",
  "thread_settings.access.custom": "Свій вибір",
  "thread_settings.access.customized": "Свій вибір",
  "thread_settings.access.memory_chooser.existing_access": "Як раніше",
  "thread_settings.access.memory_chooser.off_description": "Vesk не використовує нічого з того, що пам’ятає.",
  "thread_settings.access.memory_chooser.off_title": "Вимкнено",
  "thread_settings.access.memory_chooser.private_description": "Усе, зокрема приватне.",
  "thread_settings.access.memory_chooser.private_short_title": "Усе",
  "thread_settings.access.memory_chooser.private_title": "Повний особистий контекст",
  "thread_settings.access.memory_chooser.public_description": "Те, що можна знати будь-кому.",
  "thread_settings.access.memory_chooser.public_short_title": "Публічне",
  "thread_settings.access.memory_chooser.public_title": "Публічні відомості",
  "thread_settings.access.memory_chooser.warning_description": "Усі тут можуть читати відповіді Vesk.",
  "thread_settings.access.personalized": "Збалансовано",
  "thread_settings.access.title": "Що Vesk може використовувати",
};
