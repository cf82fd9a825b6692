import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

export const bubbles: TranslationOf<typeof english, "ru"> = {
  "chat.message.action.retry": "Повторить",
  "chat.message.action.take_back": "Изменить",
  "chat.message.edited": "Изменено",
  "chat.message.failed": "Не доставлено",
  "chat.message.receipt.read": "Прочитано",
  "chat.message.receipt.sent": "Отправлено",
  "chat.message.sending": "Отправка…",
  "chat.message.waiting_for_network": "Ждём сеть…",
  "chat.tool.activity.title.working": "Работает",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} печатает",
    one: "{name} и ещё {count} человек печатают",
    few: "{name} и ещё {count} человека печатают",
    many: "{name} и ещё {count} человек печатают",
    other: "{name} и ещё {count} человека печатают",
  },
  "chat.typing.one": "{name} печатает",
  "chat.typing.two": "{first} и {second} печатают",
  "chat.typing.unnamed": "Печатает",
};
