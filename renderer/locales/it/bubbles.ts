/*
 * Supplies the Italian wording for message bubbles: delivery state, retry and edit actions, and
 * typing indicators.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In chat.typing.many, {count} is the number of people besides {name}: 0 names one person, 1 gives
 * "un’altra persona" without a digit, and 3 gives "altre 3 persone".
 */
export const bubbles: TranslationOf<typeof english, "it"> = {
  "chat.message.action.retry": "Riprova",
  "chat.message.action.take_back": "Modifica",
  "chat.message.edited": "Modificato",
  "chat.message.failed": "Non consegnato",
  "chat.message.receipt.read": "Letto",
  "chat.message.receipt.sent": "Inviato",
  "chat.message.sending": "Invio…",
  "chat.message.waiting_for_network": "In attesa della rete…",
  "chat.tool.activity.title.working": "Al lavoro",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} sta scrivendo",
    one: "{name} e un’altra persona stanno scrivendo",
    many: "{name} e altre {count} persone stanno scrivendo",
    other: "{name} e altre {count} persone stanno scrivendo",
  },
  "chat.typing.one": "{name} sta scrivendo",
  "chat.typing.two": "{first} e {second} stanno scrivendo",
  "chat.typing.unnamed": "Sta scrivendo",
};
