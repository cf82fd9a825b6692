/*
 * Words the state of a message bubble, from sending to read or failed, and the typing line beneath
 * a conversation.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In chat.typing.many, {count} excludes the person already named: three people typing means a
 * count of 2 and "{name} și încă 2 persoane scriu". At zero nobody else is left, so the text drops
 * the count and uses the singular "scrie".
 */
export const bubbles: TranslationOf<typeof english, "ro"> = {
  "chat.message.action.retry": "Încearcă din nou",
  "chat.message.action.take_back": "Editează",
  "chat.message.edited": "Editat",
  "chat.message.failed": "Nelivrat",
  "chat.message.receipt.read": "Citit",
  "chat.message.receipt.sent": "Trimis",
  "chat.message.sending": "Se trimite…",
  "chat.message.waiting_for_network": "Se așteaptă rețeaua…",
  "chat.tool.activity.title.working": "Lucrează",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} scrie",
    one: "{name} și încă {count} persoană scriu",
    few: "{name} și încă {count} persoane scriu",
    other: "{name} și încă {count} de persoane scriu",
  },
  "chat.typing.one": "{name} scrie",
  "chat.typing.two": "{first} și {second} scriu",
  "chat.typing.unnamed": "Se scrie un mesaj",
};
