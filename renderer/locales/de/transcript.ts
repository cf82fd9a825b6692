/*
 * Provides the German texts for the message list: its label, announcements, jump actions, error
 * texts and the words that stand for formatted content.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The trailing spaces in "Erledigt: " and "Zu erledigen: " are part of the values. They separate
 * the label from the task text that follows, so trimming them would turn "Erledigt: Einkaufen"
 * into "Erledigt:Einkaufen".
 */
export const transcript: TranslationOf<typeof english, "de"> = {
  "chat.history.failed": "Die Nachrichten konnten nicht geladen werden. Versuch es noch einmal.",
  "chat.text.code": "Code",
  "chat.text.done": "Erledigt: ",
  "chat.text.table": "Tabelle",
  "chat.text.to_do": "Zu erledigen: ",
  "chat.transcript.announce.attachment": "{name} hat einen Anhang gesendet",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Nachrichten",
  "chat.transcript.open_latest": "Zu den neuesten Nachrichten",
  "chat.transcript.scroll_to_newest": "Zur neuesten Nachricht scrollen",
  "chat.unsupported.title": "Diese Nachricht lässt sich nicht anzeigen",
};
