/*
 * Supplies the Danish texts around message bubbles: delivery state, retry and edit actions, and
 * who is typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In "chat.typing.many", {count} is the number of people besides the named one: 2 gives "{name} og
 * 2 andre skriver". The zero form drops the count, because the other form would read "og 0 andre".
 */
export const bubbles: TranslationOf<typeof english, "da"> = {
  "chat.message.action.retry": "Prøv igen",
  "chat.message.action.take_back": "Rediger",
  "chat.message.edited": "Redigeret",
  "chat.message.failed": "Ikke leveret",
  "chat.message.receipt.read": "Læst",
  "chat.message.receipt.sent": "Sendt",
  "chat.message.sending": "Sender…",
  "chat.message.waiting_for_network": "Venter på netværket…",
  "chat.tool.activity.title.working": "Arbejder",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} skriver",
    one: "{name} og {count} anden skriver",
    other: "{name} og {count} andre skriver",
  },
  "chat.typing.one": "{name} skriver",
  "chat.typing.two": "{first} og {second} skriver",
  "chat.typing.unnamed": "Skriver",
};
