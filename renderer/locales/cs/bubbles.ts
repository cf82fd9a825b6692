/*
 * Gives the Czech texts for a message's delivery state, its retry and edit actions, and who is
 * typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In `chat.typing.many`, `{count}` is the number of people besides `{name}`. The `zero` form
 * therefore drops it and uses the singular verb: 0 gives "{name} píše", 2 gives "{name} a 2 další
 * píšou".
 */
export const bubbles: TranslationOf<typeof english, "cs"> = {
  "chat.message.action.retry": "Zkusit znovu",
  "chat.message.action.take_back": "Upravit",
  "chat.message.edited": "Upraveno",
  "chat.message.failed": "Nedoručeno",
  "chat.message.receipt.read": "Přečteno",
  "chat.message.receipt.sent": "Odesláno",
  "chat.message.sending": "Odesílání…",
  "chat.message.waiting_for_network": "Čeká se na síť…",
  "chat.tool.activity.title.working": "Pracuje",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} píše",
    one: "{name} a {count} další píšou",
    few: "{name} a {count} další píšou",
    many: "{name} a {count} dalšího píšou",
    other: "{name} a {count} dalších píšou",
  },
  "chat.typing.one": "{name} píše",
  "chat.typing.two": "{first} a {second} píšou",
  "chat.typing.unnamed": "Píše",
};
