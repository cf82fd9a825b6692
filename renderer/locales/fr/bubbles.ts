/*
 * Gives the French status text around messages: delivery state, retry and edit actions, and who is
 * typing. The typing entries are split by number of people because the French verb changes with
 * its subject.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In the plural typing entry, count is the number of people besides the named one. With Ana and 1
 * the verb is already plural, "Ana et 1 autre personne écrivent", while the zero form drops the
 * number and returns to "Ana écrit".
 */
export const bubbles: TranslationOf<typeof english, "fr"> = {
  "chat.message.action.retry": "Réessayer",
  "chat.message.action.take_back": "Modifier",
  "chat.message.edited": "Modifié",
  "chat.message.failed": "Non distribué",
  "chat.message.receipt.read": "Lu",
  "chat.message.receipt.sent": "Envoyé",
  "chat.message.sending": "Envoi…",
  "chat.message.waiting_for_network": "En attente du réseau…",
  "chat.tool.activity.title.working": "Au travail",
  "chat.typing.agent": "{name} : {activity}",
  "chat.typing.many": {
    zero: "{name} écrit",
    one: "{name} et {count} autre personne écrivent",
    many: "{name} et {count} autres personnes écrivent",
    other: "{name} et {count} autres personnes écrivent",
  },
  "chat.typing.one": "{name} écrit",
  "chat.typing.two": "{first} et {second} écrivent",
  "chat.typing.unnamed": "En train d’écrire",
};
