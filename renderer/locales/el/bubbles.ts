/*
 * Supplies the Greek wording around message bubbles: delivery state, retry and edit actions, and
 * who is typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In "chat.typing.many", count is the number of people besides {name}: Μαρία with 2 means three
 * are typing, and 0 drops the number and uses the singular "γράφει". The key "take_back" is shown
 * as "Επεξεργασία", an edit action.
 */
export const bubbles: TranslationOf<typeof english, "el"> = {
  "chat.message.action.retry": "Δοκίμασε ξανά",
  "chat.message.action.take_back": "Επεξεργασία",
  "chat.message.edited": "Τροποποιήθηκε",
  "chat.message.failed": "Δεν παραδόθηκε",
  "chat.message.receipt.read": "Διαβάστηκε",
  "chat.message.receipt.sent": "Στάλθηκε",
  "chat.message.sending": "Αποστολή…",
  "chat.message.waiting_for_network": "Αναμονή για το δίκτυο…",
  "chat.tool.activity.title.working": "Σε εξέλιξη",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} γράφει",
    one: "{name} και {count} ακόμη γράφουν",
    other: "{name} και {count} ακόμη γράφουν",
  },
  "chat.typing.one": "{name} γράφει",
  "chat.typing.two": "{first} και {second} γράφουν",
  "chat.typing.unnamed": "Γράφει",
};
