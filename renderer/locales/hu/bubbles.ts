/*
 * Gives the Hungarian text for delivery states of a message and for typing indicators.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In typing.many, {count} excludes the person named: a count of 2 means three people are typing.
 * The zero form drops {count} and reads like typing.one.
 */
export const bubbles: TranslationOf<typeof english, "hu"> = {
  "chat.message.action.retry": "Újrapróbálás",
  "chat.message.action.take_back": "Szerkesztés",
  "chat.message.edited": "Szerkesztve",
  "chat.message.failed": "Nincs kézbesítve",
  "chat.message.receipt.read": "Elolvasva",
  "chat.message.receipt.sent": "Elküldve",
  "chat.message.sending": "Küldés…",
  "chat.message.waiting_for_network": "Várakozás a hálózatra…",
  "chat.tool.activity.title.working": "Dolgozik",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} ír",
    one: "{name} és még {count} ember ír",
    other: "{name} és még {count} ember ír",
  },
  "chat.typing.one": "{name} ír",
  "chat.typing.two": "{first} és {second} ír",
  "chat.typing.unnamed": "Ír",
};
