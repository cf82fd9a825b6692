/*
 * Supplies the Bulgarian text for choosing what Vesk may use in a chat: overall access levels,
 * individual connections, and how much of its memory is open to it. Short titles for contacts,
 * location, photos and screen time sit beside them. The strings only describe the choices, so each
 * explanation has to stay true to the access level it is shown with.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * The word private points in opposite directions in these keys. Under connections,
 * private_explanation says Vesk uses only what was said in this chat; under memory_chooser, the
 * private strings mean everything, personal things included. Translate from the text and not from
 * the key. The others counter uses one wording for zero and other, so 0 gives "0 други" and 5
 * gives "5 други", while 1 gives "1 друг човек". group_question takes a chat {name} and already
 * supplies the quotation marks; people_question takes {names}. The count string with 3 and 7 reads
 * "Включени: 3 от 7".
 */
export const access: TranslationOf<typeof english, "bg"> = {
  "chat_access.others": { zero: "{count} други", one: "{count} друг човек", other: "{count} други" },
  "chat_access.set_connections": "Изберете какво може да ползва Vesk",
  "contacts.title": "Контакти",
  "location.title": "Местоположение",
  "photos.title": "Снимки",
  "screen_time.title": "Време пред екрана",
  "thread_settings.access.chat_only": "Само чатът",
  "thread_settings.access.connected": "Пълен достъп",
  "thread_settings.access.connections.add_account": "Добавяне на друг акаунт",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk ползва местоположението ви и запомненото за вас, което може да се споделя.",
  "thread_settings.access.connections.connect_more": "Свързване на още",
  "thread_settings.access.connections.count": "Включени: {enabled} от {total}",
  "thread_settings.access.connections.customized_explanation": "Vesk ползва каквото сте разрешили тук.",
  "thread_settings.access.connections.description": "Изберете кои ваши данни ползва Vesk в този чат.",
  "thread_settings.access.connections.full_explanation":
    "Vesk ползва местоположението ви, свързаните ви акаунти и всичко, което помни за вас.",
  "thread_settings.access.connections.group_question": "Кои ваши данни може да ползва Vesk в чата „{name}“?",
  "thread_settings.access.connections.health_title": "Здраве",
  "thread_settings.access.connections.memory_description": "Каквото Vesk помни за вас.",
  "thread_settings.access.connections.memory_title": "Памет",
  "thread_settings.access.connections.people_question": "Кои ваши данни може да ползва Vesk пред {names}?",
  "thread_settings.access.connections.private_explanation": "Vesk ползва само казаното в този чат.",
  "thread_settings.access.connections.title": "Кои ваши данни може да ползва Vesk тук?",
  "thread_settings.access.connections.wallet_boundary":
    "Пароли и номера на карти никога не се показват в чата.",
  "thread_settings.access.connections.wallet_description": "Изберете какво може да ползва Vesk в този чат.",
  "thread_settings.access.connections.wallet_none": "Нищо",
  "thread_settings.access.custom": "По избор",
  "thread_settings.access.customized": "По избор",
  "thread_settings.access.memory_chooser.existing_access": "Както досега",
  "thread_settings.access.memory_chooser.off_description": "Vesk не ползва нищо от това, което помни.",
  "thread_settings.access.memory_chooser.off_title": "Изключено",
  "thread_settings.access.memory_chooser.private_description": "Всичко, включително личните неща.",
  "thread_settings.access.memory_chooser.private_short_title": "Всичко",
  "thread_settings.access.memory_chooser.private_title": "Всички лични данни",
  "thread_settings.access.memory_chooser.public_description": "Каквото всеки може да знае.",
  "thread_settings.access.memory_chooser.public_short_title": "Публично",
  "thread_settings.access.memory_chooser.public_title": "Публични данни",
  "thread_settings.access.memory_chooser.warning_description":
    "Всички тук могат да четат отговорите на Vesk.",
  "thread_settings.access.personalized": "Балансиран достъп",
  "thread_settings.access.title": "Какво може да ползва Vesk",
};
