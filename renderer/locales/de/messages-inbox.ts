/*
 * Supplies German wording for an inbox that shows SMS and iMessage conversations beside the app's
 * own chats. It explains what stands in the way, such as a missing connection, a switched-off
 * inbox or a denied permission, and where to change it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Quoted „Nachrichten“ means the Mac app, so the quotation marks keep it apart from ordinary
 * messages. The unknown-result text warns that a message may already be out and asks the user to
 * clear the field and write it anew, which makes a second send deliberate. The limit of 4.000
 * characters is plain text with a German thousands dot.
 */
export const messagesInbox: TranslationOf<typeof english, "de"> = {
  "messages_inbox.automation":
    "Vesk darf nicht über die App „Nachrichten“ senden. Du kannst das in den Systemeinstellungen ändern.",
  "messages_inbox.connect": "Verbinde „Nachrichten“ in den Einstellungen, um diese Chats zu sehen.",
  "messages_inbox.conversation": "Unterhaltung in „Nachrichten“",
  "messages_inbox.draft_unavailable":
    "Was du hier geschrieben hattest, lässt sich nicht öffnen. Deshalb ist das Schreiben in diesem Chat ausgeschaltet.",
  "messages_inbox.enable":
    "Der Nachrichten-Eingang ist ausgeschaltet. Du kannst ihn in den Einstellungen einschalten.",
  "messages_inbox.experiments": "Experimente",
  "messages_inbox.flag.description": "Deine SMS und iMessages erscheinen unter deinen Chats.",
  "messages_inbox.flag.title": "Nachrichten-Eingang",
  "messages_inbox.more_chats": "Mehr aus „Nachrichten“",
  "messages_inbox.new_chat": "Neue SMS",
  "messages_inbox.not_sent": "„Nachrichten“ hat das nicht gesendet. Versuch es noch einmal.",
  "messages_inbox.recipient": "Telefonnummer oder E-Mail",
  "messages_inbox.recipient_hint":
    "Von einer einzelnen Person. Eine Nummer aus dem Ausland braucht die Landesvorwahl.",
  "messages_inbox.refresh_failed": "Das Neueste aus „Nachrichten“ konnte nicht geladen werden.",
  "messages_inbox.title": "Nachrichten",
  "messages_inbox.too_long": "Das ist zu lang. Verwende höchstens 4.000 Zeichen.",
  "messages_inbox.unknown":
    "Das wurde vielleicht schon gesendet. Um es noch einmal zu senden, leere das Feld und schreib es neu.",
  "sharing.next": "Weiter",
};
