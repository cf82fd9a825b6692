/*
 * Gives the German texts for the status of a message and for the typing indicator, which has
 * separate forms for one, two or more people and for an agent that reports an activity.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In chat.typing.many, count excludes the person already named: 2 gives "Anna und 2 weitere
 * Personen schreiben", three people in all. Its zero form drops the number and reads like
 * chat.typing.one. unnamed starts with a capital because it stands without a name.
 */
export const bubbles: TranslationOf<typeof english, "de"> = {
  "chat.message.action.retry": "Erneut versuchen",
  "chat.message.action.take_back": "Bearbeiten",
  "chat.message.edited": "Bearbeitet",
  "chat.message.failed": "Nicht zugestellt",
  "chat.message.receipt.read": "Gelesen",
  "chat.message.receipt.sent": "Gesendet",
  "chat.message.sending": "Wird gesendet …",
  "chat.message.waiting_for_network": "Warten auf das Netzwerk …",
  "chat.tool.activity.title.working": "Arbeitet",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} schreibt",
    one: "{name} und {count} weitere Person schreiben",
    other: "{name} und {count} weitere Personen schreiben",
  },
  "chat.typing.one": "{name} schreibt",
  "chat.typing.two": "{first} und {second} schreiben",
  "chat.typing.unnamed": "Schreibt",
};
