/*
 * Holds the Dutch text for showing and sending conversations from the Mac's Messages app alongside
 * the user's own chats. It covers linking the app, permission to send, starting a conversation and
 * the ways a send can go wrong.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * "Berichten" with a capital is the app's Dutch name, and with a small letter it is the ordinary
 * word for messages, so the case carries meaning. not_sent invites another try, but unknown does
 * not: the message may already be out, and the user is told to empty the field and retype it if a
 * second copy is really wanted. The limit of 4000 characters is part of the sentence.
 */
export const messagesInbox: TranslationOf<typeof english, "nl"> = {
  "messages_inbox.automation":
    "Vesk mag niet versturen via Berichten. Je kunt dat wijzigen in de Instellingen van je Mac.",
  "messages_inbox.connect": "Koppel Berichten in de instellingen om deze chats te zien.",
  "messages_inbox.conversation": "Gesprek in Berichten",
  "messages_inbox.draft_unavailable":
    "Wat je hier had geschreven, kan niet worden geopend. Daarom kun je in deze chat niet schrijven.",
  "messages_inbox.enable": "De inbox van Berichten staat uit. Je kunt deze inschakelen in de instellingen.",
  "messages_inbox.experiments": "Experimenten",
  "messages_inbox.flag.description": "Je sms'jes staan tussen je chats.",
  "messages_inbox.flag.title": "Inbox van Berichten",
  "messages_inbox.more_chats": "Meer uit Berichten",
  "messages_inbox.new_chat": "Nieuwe sms",
  "messages_inbox.not_sent": "De app Berichten heeft dit niet verstuurd. Probeer het opnieuw.",
  "messages_inbox.recipient": "Telefoonnummer of e-mailadres",
  "messages_inbox.recipient_hint": "Van één persoon. Voor een buitenlands nummer is de landcode nodig.",
  "messages_inbox.refresh_failed": "De nieuwste berichten uit de app Berichten konden niet worden geladen.",
  "messages_inbox.title": "Berichten",
  "messages_inbox.too_long": "Dat is te lang. Gebruik maximaal 4000 tekens.",
  "messages_inbox.unknown":
    "Dit is misschien al verstuurd. Wil je het nog een keer versturen, maak het veld dan leeg en schrijf het opnieuw.",
  "sharing.next": "Volgende",
};
