/*
 * Gives Bulgarian text for message delivery states, retry and edit actions, and the line that
 * tells who is typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In the many form, count is the number of people besides name: Ana with count 2 gives "Ana и още
 * 2 души пишат". Zero drops the number and matches the single-typist text.
 */
export const bubbles: TranslationOf<typeof english, "bg"> = {
  "chat.message.action.retry": "Нов опит",
  "chat.message.action.take_back": "Редактиране",
  "chat.message.edited": "Редактирано",
  "chat.message.failed": "Не е доставено",
  "chat.message.receipt.read": "Прочетено",
  "chat.message.receipt.sent": "Изпратено",
  "chat.message.sending": "Изпраща се…",
  "chat.message.waiting_for_network": "Изчаква се мрежата…",
  "chat.tool.activity.title.working": "Работи",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} пише",
    one: "{name} и още {count} човек пишат",
    other: "{name} и още {count} души пишат",
  },
  "chat.typing.one": "{name} пише",
  "chat.typing.two": "{first} и {second} пишат",
  "chat.typing.unnamed": "Някой пише",
};
