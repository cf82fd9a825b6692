/*
 * Provides the Ukrainian text shown around chat messages: delivery state, retry and edit actions,
 * and who is typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In chat.typing.many, {count} is the number of people besides {name}: four people typing means 3,
 * giving "{name} і ще 3 особи пишуть". The zero form drops the count and turns the verb singular.
 */
export const bubbles: TranslationOf<typeof english, "uk"> = {
  "chat.message.action.retry": "Спробувати ще раз",
  "chat.message.action.take_back": "Редагувати",
  "chat.message.edited": "Змінено",
  "chat.message.failed": "Не доставлено",
  "chat.message.receipt.read": "Прочитано",
  "chat.message.receipt.sent": "Надіслано",
  "chat.message.sending": "Надсилання…",
  "chat.message.waiting_for_network": "Чекаємо на мережу…",
  "chat.tool.activity.title.working": "Працює",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} пише",
    one: "{name} і ще {count} особа пишуть",
    few: "{name} і ще {count} особи пишуть",
    many: "{name} і ще {count} осіб пишуть",
    other: "{name} і ще {count} особи пишуть",
  },
  "chat.typing.one": "{name} пише",
  "chat.typing.two": "{first} і {second} пишуть",
  "chat.typing.unnamed": "Хтось пише",
};
