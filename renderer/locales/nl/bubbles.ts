/*
 * Supplies the Dutch wording around chat bubbles: message actions, delivery state and who is
 * typing. It is plain data, and the English catalogue is imported as a type, so that import adds
 * nothing at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In chat.typing.many, {count} is the number of people besides {name}: 1 gives "{name} en 1 ander
 * typen", while the zero form names just the one person.
 */
export const bubbles: TranslationOf<typeof english, "nl"> = {
  "chat.message.action.retry": "Opnieuw proberen",
  "chat.message.action.take_back": "Bewerken",
  "chat.message.edited": "Bewerkt",
  "chat.message.failed": "Niet afgeleverd",
  "chat.message.receipt.read": "Gelezen",
  "chat.message.receipt.sent": "Verstuurd",
  "chat.message.sending": "Versturen…",
  "chat.message.waiting_for_network": "Wachten op het netwerk…",
  "chat.tool.activity.title.working": "Bezig",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} typt",
    one: "{name} en {count} ander typen",
    other: "{name} en {count} anderen typen",
  },
  "chat.typing.one": "{name} typt",
  "chat.typing.two": "{first} en {second} typen",
  "chat.typing.unnamed": "Typt",
};
