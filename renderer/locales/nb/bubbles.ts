/*
 * Gives the Bokmål text for what surrounds a message bubble: its delivery state, its actions and
 * the line telling who is typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In chat.typing.many the count covers the people besides {name}: 1 gives "{name} og 1 annen
 * skriver", 3 gives "{name} og 3 andre skriver". The zero form drops the count.
 */
export const bubbles: TranslationOf<typeof english, "nb"> = {
  "chat.message.action.retry": "Prøv igjen",
  "chat.message.action.take_back": "Rediger",
  "chat.message.edited": "Redigert",
  "chat.message.failed": "Ikke levert",
  "chat.message.receipt.read": "Lest",
  "chat.message.receipt.sent": "Sendt",
  "chat.message.sending": "Sender …",
  "chat.message.waiting_for_network": "Venter på nett …",
  "chat.tool.activity.title.working": "Jobber",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} skriver",
    one: "{name} og {count} annen skriver",
    other: "{name} og {count} andre skriver",
  },
  "chat.typing.one": "{name} skriver",
  "chat.typing.two": "{first} og {second} skriver",
  "chat.typing.unnamed": "Skriver",
};
