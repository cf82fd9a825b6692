/*
 * Polish texts shown around chat messages: delivery state, retry and edit actions, and who is
 * typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In `chat.typing.many`, {count} leaves out the person already named: with three people typing it
 * is 2, giving "{name} i 2 inne osoby piszą". The zero form drops the count and matches
 * `chat.typing.one`.
 */
export const bubbles: TranslationOf<typeof english, "pl"> = {
  "chat.message.action.retry": "Spróbuj ponownie",
  "chat.message.action.take_back": "Edytuj",
  "chat.message.edited": "Edytowano",
  "chat.message.failed": "Nie dostarczono",
  "chat.message.receipt.read": "Przeczytano",
  "chat.message.receipt.sent": "Wysłano",
  "chat.message.sending": "Wysyłanie…",
  "chat.message.waiting_for_network": "Oczekiwanie na sieć…",
  "chat.tool.activity.title.working": "Pracuje",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} pisze",
    one: "{name} i {count} inna osoba piszą",
    few: "{name} i {count} inne osoby piszą",
    many: "{name} i {count} innych osób piszą",
    other: "{name} i {count} innej osoby piszą",
  },
  "chat.typing.one": "{name} pisze",
  "chat.typing.two": "{first} i {second} piszą",
  "chat.typing.unnamed": "Ktoś pisze",
};
